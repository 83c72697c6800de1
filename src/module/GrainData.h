#pragma once

#include "net/grain.h"
#include "runtime/Dispatcher.h"

/// The grain escort: the player's own car, the cars on the road, and the harvest buff that all players share.
///
/// Times are the server's, in seconds; what has passed stays until the next reply, so compare before use.
class GrainData : public rt::Dispatcher {
public:
    static constexpr std::string_view BUFFERTIMEUPDATE = "bufferTimeUpdate";
    static constexpr std::string_view CARSDATAUPDATE = "carsDataUpdate";
    static constexpr std::string_view BLESSUPDATE = "blessUpdate";
    static constexpr std::string_view SELECTCAR = "selectCar";
    static constexpr std::string_view GRAINCOUNTUPDATE = "grainCountUpdate";

    static constexpr int topGrade = 5;

    /// What a grade of cars brings, and what it takes to summon one.
    struct Grade {
        int type = 0, gold = 0, prestige = 0;
        std::string name;
        int time = 0, vip = 0, price = 0;
    };
    struct Car {
        int type = 0, endTime = 0, totalTime = 1, level = 0;
        std::string uid;
        bool enemy = false;
        /// How far the owner's level is from the player's.
        int lvX = 0;

        /// From 1 at the start to 0 at the end, and on below it.
        double process(int now) const { return double(endTime - now) / totalTime; }
    };
    /// What the server tells of one car.
    struct ViewedCar {
        std::string name, uid, league;
        int level = 1, type = 1;
        /// What a raid brings, and how many more the car can suffer.
        int gold = 0, prestige = 0, snatched = 0;
    };

    static GrainData& gi();

    /// Escorts and raids left.
    int transCount = 0, snatchCount = 0;
    /// Ends of the own escort and of the wait for the next raid; 0: none.
    int transEndTime = 0, snatchEndCD = 0;
    /// Ingots, and what they bring: percents of power and of rewards, a gift for who opens the harvest buff.
    int blessCost = 0, refreshCarCost = 0, coolDownCost = 0, buffCost = 0;
    int blessMax = 0, blessBuff = 0, buffGift = 0, buffAdd = 0;
    /// The road opens again when its page comes back from a raid.
    bool needShowRoad = false;
    /// Since the last reply a new day or login has come.
    bool needRefresh = false;

    int bless() const { return bless_; }
    void setBless(int count);
    /// The grade of the own car; 0: none has been chosen.
    int carType() const { return carType_; }
    void setCarType(int grade);

    void initItemData(const std::vector<protocol::GrainItem>& items);
    const Grade* getGrainDataByType(int grade) const;
    /// Without the own state only the road is new.
    void setData(const std::vector<protocol::ProvisionData>& cars, const protocol::PlayerPrivision* own);
    /// Enemies first, then those whose owners are as strong as the player.
    const std::vector<Car>& getCars() const { return cars_; }
    const std::optional<Car>& myCarData() const { return myCar_; }
    int getCarLevelByUid(std::string_view uid) const;
    int getCarTypeByUid(std::string_view uid) const;
    /// Shows the car of this player.
    void setViewCar(ViewedCar car) const;
    void updateCount() { tell(GRAINCOUNTUPDATE); }

    /// A length of 0 keeps the one that is known.
    void setBufferTime(int end, int length, std::string_view opener);
    /// Seconds; 0: no harvest buff.
    int bufferLeft() const;
    int bufferTotal() const { return bufferTotal_; }
    const std::string& buffUser() const { return buffUser_; }

    void reset();

    // Not called by the game.
    int bufferEndTimer() const { return bufferEndTimer_; }

private:
    GrainData() = default;
    const Car* carOf(std::string_view uid) const;
    void setOwn(const protocol::PlayerPrivision& own);
    int durationOf(int grade, int left) const;

    std::vector<Grade> grades_;
    std::vector<Car> cars_;
    std::optional<Car> myCar_;
    int bless_ = 0, carType_ = 0;
    int bufferEndTimer_ = 0, bufferTotal_ = 0;
    std::string buffUser_;
};
