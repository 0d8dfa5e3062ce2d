namespace Highmarch.Rules;

public static partial class Constant
{
    /// <summary>Refusals that the client knows by their number, and answers in its own way.</summary>
    public static class ErrorCode
    {
        /// <summary>The client reloads, and signs up anew.</summary>
        public const int Reload = 1;
        /// <summary>Not enough of something: the feedback is a <see cref="Shortage"/>.</summary>
        public const int Missing = 4;
        /// <summary>Possible from a time on: the feedback is that second.</summary>
        public const int NotBefore = 7;
        /// <summary>What was asked for belonged to a day, a season or an event that has ended. The client fetches what there is now.</summary>
        public const int Over = 411;
        /// <summary>Something has another price in gems than the player was shown: what he had, or what made it cheaper, is gone. Nothing was taken.</summary>
        public const int OtherPrice = 412;
        /// <summary>A knight gives his gear back only for an item: the message is its number.</summary>
        public const int NeedsPardon = 236;
        /// <summary>Why a tile is not surveyed: it rests, the knight is away, it was done too often today, or nothing lies there.</summary>
        public const int TileRests = 900, KnightIsBusy = 901, SurveyedEnough = 902, NothingToSurvey = 904;
        /// <summary>Nobody is logged in any more. The client opens its login menu, as for the others up to the last.</summary>
        public const int LoginLost = 1600, LastLost = 1617;
        /// <summary>Somebody has changed the password on another machine.</summary>
        public const int PasswordChanged = 1618;
        /// <summary>The reward of a quest, or the gift of a letter, was claimed before.</summary>
        public const int QuestIsClaimed = 1701, LetterIsClaimed = 4200;
        /// <summary>What a quest asks for was there when the player looked, and is not any more.</summary>
        public const int QuestIsOpen = 1702;
        /// <summary>Somebody was helped already, or needs no help any more.</summary>
        public const int HelpedAlready = 1901;
        /// <summary>Somebody else has put the player out of his alliance, or has given his office away. For these up to the last the client asks for news.</summary>
        public const int NoMember = 1907, NoOffice = 1908, LastOfAlliances = 1916;
        /// <summary>First the player has to solve a puzzle.</summary>
        public const int WantsPuzzle = 2101;
        /// <summary>A hero who is here already, or for whom there is no room.</summary>
        public const int HeroIsKnown = 4019, NoRoomForHero = 4021;
        /// <summary>An alliance's skill has another level than the client thought: the message is that level.</summary>
        public const int SkillIsOutOfStep = 4312;
        /// <summary>The alliance can choose no other time for its war any more.</summary>
        public const int WarIsNear = 4421;
        /// <summary>The world has no room for one more ruler.</summary>
        public const int WorldIsFull = 9002;
        /// <summary>No monster is at the gate, or the ruler is too young for it.</summary>
        public const int NoMonster = 9101, TooYoungForMonsters = 9104;
    }
}
