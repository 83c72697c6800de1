#pragma once

struct WarCity;

/// Offers a fight with the bandits around a city.
void openJiaofeiTip(int cityId);
/// Tells who holds a city, and offers to attack, guard or tax it.
void openGongChengTip(const WarCity& city);
/// Lets the player spend a star on life, attack, defence or intelligence.
void openSelectStar();
/// What the last tax has brought.
void openTaxtionResult(bool success);
