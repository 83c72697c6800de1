#pragma once

#include "module/MailsData.h"

/// What a mail says, as markup; whatever players wrote in it shows as plain characters.
std::string mailWords(const MailVo& mail);
/// Whether its age means something: news of long-lasting things and letters from the game have none.
bool mailHasAge(const MailVo& mail);
