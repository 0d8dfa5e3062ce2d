namespace Highmarch.Rules;

public static partial class Constant
{
    /// <summary>Refusals that the client knows by their number, and answers in its own way.</summary>
    public static class ErrorCode
    {
        /// <summary>Why a tile is not surveyed: it rests, the knight is away, it was done too often today, or nothing lies there.</summary>
        public const int TileRests = 900, KnightIsBusy = 901, SurveyedEnough = 902, NothingToSurvey = 904;
        /// <summary>Somebody has changed the password on another machine.</summary>
        public const int PasswordChanged = 1618;
        /// <summary>The alliance can choose no other time for its war any more.</summary>
        public const int WarIsNear = 4421;
        /// <summary>The world has no room for one more ruler.</summary>
        public const int WorldIsFull = 9002;
    }
}
