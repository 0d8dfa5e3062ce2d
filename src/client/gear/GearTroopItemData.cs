namespace Highmarch.Client;

/// <summary>What gear adds to one kind of troops.</summary>
public sealed class GearTroopItemData
{
    public int id;
    public double attack, life, load, speed, deattack, delife, troop;

    private double[]? datas;

    /// <summary>The bonuses in the order of tables: life, attack, speed, load, the foe's life and attack, more troops.</summary>
    public double[] TheDatas => datas ??= [life, attack, speed, load, delife, deattack, troop];

    internal void Set(GearBonus what, double value)
    {
        switch (what)
        {
            case GearBonus.Attack: attack = value; break;
            case GearBonus.Life: life = value; break;
            case GearBonus.TroopLimit: troop = value; break;
            case GearBonus.Load: load = value; break;
            case GearBonus.Speed: speed = value; break;
            case GearBonus.EnemyAttack: deattack = value; break;
            case GearBonus.EnemyLife: delife = value; break;
        }
    }

    internal GearTroopItemData Minus(GearTroopItemData other) => new()
    {
        id = id, attack = attack - other.attack, life = life - other.life, load = load - other.load, speed = speed - other.speed,
        deattack = deattack - other.deattack, delife = delife - other.delife, troop = troop - other.troop,
    };
}
