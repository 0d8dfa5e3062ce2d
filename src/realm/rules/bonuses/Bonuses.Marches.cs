namespace Highmarch.Realm;

internal readonly partial struct Bonuses
{
    private const int RoomEffect = 8, MarchesEffect = 15, Riders = 2, LastClass = 5;

    /// <summary>What makes the city's marches of that type faster and lets them carry more, led by those heroes.</summary>
    public MarchBonus OfMarches(int type, params IReadOnlyCollection<long> leaders)
    {
        var roads = Study(Constant.Research.ROADS) + MarchRules.Relief(type, city.Level(Constant.Building.RELIEF_STATION)) + Heroes.Ratio(tables, city.Player, leaders, HeroSkillAffectedProperty.Fast) + AllianceTroops(BuffTarget.UnitSpeed);
        var riders = roads + Study(Constant.Research.HORSE);
        var (rides, walks) = (Hero(HeroSkillAffectedProperty.HorseSpeed), Hero(HeroSkillAffectedProperty.GroundSpeed));
        var flames = FlameHelp.Of(tables, city.Player, leaders);
        return new()
        {
            ByClass = Enumerable.Range(0, LastClass + 1).ToDictionary(kind => kind, kind => new MarchBonus.Pace(kind == Riders ? riders + rides : roads + walks)),
            Speed = 1 + Technology(TechnologyEffect.MarchSpeed) + Percent(Skin(SkinTarget.MarchSpeed)) + (float)flames.Speed,
            Load = Percent(Skin(SkinTarget.Load)) + Hero(HeroSkillAffectedProperty.Load) + Study(Constant.Research.WEIGHT_DIST) + Technology(TechnologyEffect.Load) + (float)flames.Load,
        };
    }

    /// <summary>The same on the field of the alliances' war. What is built and studied at home helps nobody there.</summary>
    /// <param name="faster">By boosts and tiles, as a ratio.</param>
    /// <param name="outpost">All heroes whom the ruler has sent there.</param>
    public MarchBonus OfWar(float faster, IReadOnlyCollection<long> leaders, IReadOnlyCollection<long> outpost)
    {
        var player = city.Player;
        var all = faster + Heroes.Ratio(tables, player, leaders, HeroSkillAffectedProperty.Fast);
        var (rides, walks) = (Heroes.Ratio(tables, player, outpost, HeroSkillAffectedProperty.HorseSpeed), Heroes.Ratio(tables, player, outpost, HeroSkillAffectedProperty.GroundSpeed));
        return new()
        {
            AtWar = true, Speed = WarRules.Pace(WarSkills.Level(player, WarRules.PaceSkill) == 0 ? null : WarSkills.Row(tables, player, WarRules.PaceSkill)),
            ByClass = Enumerable.Range(0, LastClass + 1).ToDictionary(kind => kind, kind => new MarchBonus.Pace(all + (kind == Riders ? rides : walks))),
        };
    }

    /// <summary>How much harder the city's troops strike, and how much longer they stand: ratios.</summary>
    public double Attack => Study(Constant.Research.STEEL) + Percent(Skin(SkinTarget.Attack)) + BoostOfAttack + AllianceTroops(BuffTarget.Attack);
    public double Life => Study(Constant.Research.CAST_IRON) + Percent(Skin(SkinTarget.Life)) + BoostOfLife + AllianceTroops(BuffTarget.Life);

    /// <summary>The most troops of one march.</summary>
    public long MarchRoom => MarchRules.TroopLimit(
        tables.Get<GDS_Building>().getBuildingEffect(Constant.Building.RALLY_SPOT, city.Level(Constant.Building.RALLY_SPOT), RoomEffect), AllianceTroops(BuffTarget.Limit), TechnologyValue(TechnologyEffect.MarchSize), BoostOfRoom);

    /// <summary>How many marches may be out at a time.</summary>
    public int Marches => tables.Get<GDS_Building>().getBuildingEffect(Constant.Building.RALLY_SPOT, city.Level(Constant.Building.RALLY_SPOT), MarchesEffect)
        + TechnologyValue(TechnologyEffect.Marches) + TechnologyValue(TechnologyEffect.MoreMarches);

    /// <summary>So many marches can ever be out.</summary>
    public static int MostMarches(Tables tables)
    {
        var (buildings, technologies) = (tables.Get<GDS_Building>(), tables.Get<GDS_Technology>());
        return buildings.getBuildingEffect(Constant.Building.RALLY_SPOT, buildings.getBuildingTopLevel(Constant.Building.RALLY_SPOT), MarchesEffect)
            + Top(TechnologyEffect.Marches) + Top(TechnologyEffect.MoreMarches);

        int Top(TechnologyEffect effect) =>
            technologies.getTechnologySkillMaxLevel(effect.Skill) is > 0 and var level ? technologies.getEffect(effect.Skill, level, effect.Position) : 0;
    }
}
