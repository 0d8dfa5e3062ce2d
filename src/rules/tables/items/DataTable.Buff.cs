namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class Buff : DataRow<Buff>
    {
        public int ID;                   // buff id; key
        public int SCENE;                // where the buff acts, a BuffScene: 1 Home (the player's cities), 2 Ava (the alliance war)
        public int TARGET;               // 1 speed, 2 life, 3 attack, 4 making, 5 limit, 6 storage, 7 experience, 12 and 13 less attack and life of the enemy, 14 carmot
        public string SUB_TARGET = "";   // "type_id": type 1 a class of troops, 2 a building, 3 a knight, 4 transport
        public int VALUE;                // the amount, read as VALUE_TYPE says
        public int VALUE_TYPE;           // 1 percent, 2 a plain amount, 3 in 1/10000
        public int SCOPE;                // who holds the buff, a BuffScope: 1 Player, 2 Alliance
    }
}
