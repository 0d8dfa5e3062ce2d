namespace Highmarch.Client;

public partial class DataTable
{
    public sealed class Buff : DataRow<Buff>
    {
        public int ID;                   // buff id; key
        public int SCENE;                // where the buff acts, a BuffScene: 1 Home (the player's cities), 2 Ava (the alliance war)
        public int TARGET;               // what the buff changes, a BuffTarget: 1 UnitSpeed, 2 Life, 3 Attack, 4 CreateSpeed, 5 Limit, 6 Storage, 7 Exp, 12 CutAttack, 13 CutLife, 14 Roziri
        public string SUB_TARGET = "";   // what the target is narrowed to: a BuffSubtargetType and an id joined by "_"; the type is written as the enumeration's name or number: 1 UnitType (a troop type), 2 BuildingType, 3 KnightId, 4 ResourceTransport; the id is a decimal number
        public int VALUE;                // the amount, read as VALUE_TYPE says
        public int VALUE_TYPE;           // a BuffValueType: 1 Percent, 2 Int (a plain amount), 3 Thethousand (units of 1/10000: the buff model divides such a value by 10000)
        public int SCOPE;                // who holds the buff, a BuffScope: 1 Player, 2 Alliance
    }
}
