namespace Highmarch.Realm;

/// <summary>Why the player can't use a thing that he has. Clients have a text for each.</summary>
internal static class NoUse
{
    public const int OtherBoostRuns = 261;
    public const int ArmiesAreOut = 4101, NoRoom = 4102, NoRoomInProvince = 4103, CastleTooHigh = 4104, NoAlliesThere = 4105;
    public const int HallIsFull = 4106, ServesAlready = 4107, NothingToRaise = 4108, NobodyTrains = 4109, TwiceAlready = 4110, ArmiesAttack = 4111;
    public const int CityIsFull = 4112, PeopleAreHappy = 4113, HiddenAlready = 4114, IsAwake = 4115;
}
