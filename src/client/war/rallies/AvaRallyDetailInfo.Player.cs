namespace Highmarch.Client;

public sealed partial class AvaRallyDetailInfo
{
    /// <summary>Who is in a rally, with what.</summary>
    public sealed class Player(AvaRallyDetailInfo rally, PBMsgAVAMarchList.RallyPlayerInfo told)
    {
        public sealed record Unit(int Id, int Count);
        public sealed record Hero(int Id, int TypeId, int Level);

        public AvaRallyDetailInfo RallyAttack => rally;
        public int Role => told.role;
        public int PlayerId => told.playerId;
        public string PlayerName => told.playerName ?? "";
        public long TroopCount { get; } = AvaRallyAttack.CalcPlayerTroopCount(told);
        public string GeneralName => told.knightName;
        public int GeneralCityOrder => told.knightCityOrder;
        public List<Unit> Units { get; } = [.. told.unitlist.Select(unit => new Unit(unit.unitId, unit.count))];
        public List<Hero> Heros { get; } = [.. told.herolist.Select(hero => new Hero(hero.heroId, hero.heroTypeId, hero.level))];
        /// <summary>When his troops arrive; earlier when his march is speeded up.</summary>
        public long ArrivalTime { get; set; } = told.arrivalTime;
        /// <summary>His march to the rally; 0 for the player who has called it.</summary>
        public int MarchId { get; } = told.role == (int)PlayerRole.Supporter ? told.marchId : 0;

        public bool HasArrived => ArrivalTime < GameMain.unixtime;
    }
}
