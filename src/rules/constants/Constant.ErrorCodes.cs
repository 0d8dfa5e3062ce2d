namespace Highmarch.Rules;

public static partial class Constant
{
    /// <summary>
    /// Every number with which the realm says no. The player reads "Error.err_" and the number (errors.txt), unless the client answers with more than words.
    /// Clients know the numbers, so none is ever changed or used again.
    /// </summary>
    public static class ErrorCode
    {
        /// <summary>The client reloads, and signs up anew.</summary>
        public const int Reload = 1;
        /// <summary>Not enough of something: the feedback is a <see cref="Shortage"/>.</summary>
        public const int Missing = 4;
        /// <summary>Possible from a time on: the feedback is that second.</summary>
        public const int NotBefore = 7;
        /// <summary>Nobody can have this name, or somebody has it: the player is told which.</summary>
        public const int NoName = 51, NameTaken = 52;
        /// <summary>The request makes no sense. The client shows its general error text.</summary>
        public const int BadRequest = 400;
        /// <summary>The rules do not allow now what was asked for.</summary>
        public const int NotNow = 401;
        public const int NoGems = 402;
        /// <summary>Nobody answers this endpoint, or this command of it.</summary>
        public const int Unknown = 404;
        /// <summary>A search has found nothing.</summary>
        public const int NothingNear = 406;
        /// <summary>What the request means is not there, or not any more.</summary>
        public const int Gone = 410;
        /// <summary>What was asked for belonged to a day, a season or an event that has ended. The client fetches what there is now.</summary>
        public const int Over = 411;
        /// <summary>Something has another price in gems than the player was shown: what he had, or what made it cheaper, is gone. Nothing was taken.</summary>
        public const int OtherPrice = 412;
        /// <summary>The realm itself failed.</summary>
        public const int Failure = 500;
        /// <summary>The disk is full: the player can make room and try again.</summary>
        public const int NoSpace = 507;
        /// <summary>No refusals, but told with the same texts: a damaged file, and worlds that have become one.</summary>
        public const int CityIsRestored = 510, CityIsLost = 511, WorldsAreOne = 512;

        // Accounts.
        /// <summary>Nobody is logged in any more.</summary>
        public const int LoginLost = 1600;
        public const int BadPassword = 1601, AddressTaken = 1602, WrongLogin = 1603, TriedTooOften = 1604, NoAddress = 1605;
        /// <summary>Somebody has changed the password on another machine.</summary>
        public const int PasswordChanged = 1618;
        /// <summary>The world has no room for one more ruler.</summary>
        public const int WorldIsFull = 9002;

        // Marches, scouts and rallies.
        public const int WrongTarget = 206, Protected = 208, LandIsNotYours = 209, StormedEnough = 258, TooManyTroops = 265;
        public const int RallyIsFull = 262, TooLateForRally = 263, RallyIsGone = 264;
        public const int MarkedEnough = 266, SharedEnough = 267, MarchIsSooner = 268, EnoughAgainstBeast = 1553, ScoutsAreOut = 4442, NoScoutReturns = 4577, MarchIsOver = 4575;
        /// <summary>Why a tile is not surveyed: it rests, the knight is away, it was done too often today, or nothing lies there.</summary>
        public const int TileRests = 900, KnightIsBusy = 901, SurveyedEnough = 902, NothingToSurvey = 904;

        // Things that would be used up for nothing, and the hospital.
        public const int OtherBoostRuns = 261;
        public const int ArmiesAreOut = 4101, NoRoomForCity = 4102, NoRoomInProvince = 4103, CastleTooHigh = 4104, NoAlliesThere = 4105;
        public const int HallIsFull = 4106, ServesAlready = 4107, NothingToRaise = 4108, NobodyTrains = 4109, TwiceAlready = 4110, ArmiesAttack = 4111;
        public const int CityIsFull = 4112, PeopleAreHappy = 4113, HiddenAlready = 4114, HeroIsAwake = 4115, HospitalIsFull = 4116;
        public const int StrongerBoostRuns = 4117, NoHospital = 4118, CastleTooLow = 4119, HasRank = 4120, HasHighestRank = 4121, IsNewAndSafe = 4122, OneIsEnough = 4123;
        public const int NoInventors = 4124, NoKnightForThat = 4125, NoBlacksmith = 4126, NoMonstersYet = 4127, HasPass = 4128, NoPass = 4129, TooYoungToMove = 4130;
        public const int HasOneCity = 4131, HasNoLand = 4132, RoadIsClosed = 4133, NobodyEats = 4134;
        public const int NobodyGathersYet = 8100;

        // Knights, heroes, gear and relics.
        /// <summary>A knight gives his gear back only for an item: the message is its number.</summary>
        public const int NeedsPardon = 236;
        public const int NoRoomForGear = 3133, NeedsRank = 3134, HeroIsKnown = 4019, HasDress = 4020, NoRoomForHero = 4021, NoRoomForRelics = 7209;

        // Quests, letters and chats.
        /// <summary>The reward was claimed before, or what the quest asks for was there when the player looked, and is not any more.</summary>
        public const int QuestIsClaimed = 1701, QuestIsOpen = 1702;
        public const int TooYoungToSpeak = 1202, LetterIsClaimed = 4200, NobodyNamedSo = 4201, TakesNoMail = 4202, LivesElsewhere = 4203;

        // Alliances. After those from NoMember to EmblemIsKnown the client asks for news.
        public const int AskedAlready = 1409;
        /// <summary>Somebody was helped already, or needs no help any more.</summary>
        public const int HelpedAlready = 1901;
        public const int NoEmbassy = 1902, AllianceNameTaken = 1903, NoAllianceName = 1904, TooWeak = 1905, MustHandOver = 1906;
        public const int NoMember = 1907, NoOffice = 1908, HasLeft = 1909, IsMember = 1910, HasJoined = 1911, SeatsAreTaken = 1912;
        public const int TooFewPoints = 1913, NeedsEmbassy = 1914, LeaderIsHere = 1915, EmblemIsKnown = 1916;
        /// <summary>What others want from an alliance: few friends, few members. And what a member's friends need: a place to stay.</summary>
        public const int HasFriends = 1917, IsLarge = 1918, EmbassyIsFull = 1919;
        /// <summary>Nobody is sent away from a battle in which he fights.</summary>
        public const int Fights = 1920;
        /// <summary>He may spend his alliance's points only as far as they are his.</summary>
        public const int OthersPoints = 1921;
        /// <summary>An alliance's skill has another level than the client thought: the message is that level.</summary>
        public const int SkillIsOutOfStep = 4312;
        public const int NoSkillsInWar = 4351;

        // The war of the alliances.
        /// <summary>The alliance can choose no other time for its war any more.</summary>
        public const int WarIsNear = 4421;
        public const int NoSignUpNow = 4431, NoMoreArmies = 4441, FewerAtOutpost = 4443, KnightNotAtOutpost = 4444, HeroNotReady = 4445, OutpostArmiesAreOut = 4446;
        public const int OutpostIsShut = 4447, OutpostTakesNobody = 4448, OutpostIsFull = 4449, WarIsForAlliances = 4450;

        // The campaign, its dungeon, and the monsters at the gate.
        /// <summary>First the player has to solve a puzzle.</summary>
        public const int WantsPuzzle = 2101;
        public const int OtherHead = 4571, HeadHasWithdrawn = 4572, DungeonIsClosed = 4573, StrengthIsFull = 4574, HeadIsOut = 4576;
        public const int NoMonster = 9101, TooYoungForMonsters = 9104;

        /// <summary>The client opens its login menu, except where somebody is just signing in.</summary>
        public static bool AsksWhoPlays(int code) => code is >= LoginLost and < PasswordChanged;

        /// <summary>The player acted on what is not so any more, such as an office that somebody has taken from him: the client asks for news.</summary>
        public static bool AsksForNews(int code) => code is Over or OtherPrice or QuestIsOpen or >= NoMember and <= EmblemIsKnown;
    }
}
