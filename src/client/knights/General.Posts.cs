using System.Collections;

namespace Highmarch.Client;

// The five posts of a city. Who holds one is paid for it, and three of them make work go faster.
public sealed partial class General
{
    public const int POS_URBAN = KnightPosts.Urban, POS_CONSTRUCTION = KnightPosts.Construction, POS_PRAETORIAN = KnightPosts.Praetorian,
        POS_ACADEMIC = KnightPosts.Academic, POS_DEFENSE = KnightPosts.Defense;

    private static readonly (int Post, string Title, string Info)[] posts =
    [
        (POS_URBAN, "Common.Urban", "Generals.UrbanToolTip"), (POS_PRAETORIAN, "Common.Praetorian", "Generals.PraetorianToolTip"),
        (POS_ACADEMIC, "Common.Academic", "Generals.AcademicToolTip"), (POS_DEFENSE, "Generals.Defender", "Generals.DefenderDesc"),
        (POS_CONSTRUCTION, "Common.Construction", "Generals.ConstructionToolTip"),
    ];

    /// <summary>A row for each post: "positionId", "position" (its title), "info", "incumbent" (the holder's name) and "kid" (his id).</summary>
    public HashObject[] getLeaders() =>
    [
        .. posts.Where(post => post.Post != POS_DEFENSE || !GameMain.Instance.IsHideTroopLimitServer()).Select(post =>
        {
            var holder = KnightPosts.Holder(Seed, Key(City), post.Post);
            return new HashObject(new Hashtable
            {
                ["positionId"] = post.Post, ["position"] = Datas.getArString(post.Title), ["info"] = Datas.getArString(post.Info),
                ["incumbent"] = getKnightName(holder), ["kid"] = Text(holder),
            });
        }),
    ];

    /// <summary>The post that a knight holds, -1 for none.</summary>
    public int getPosition(string kid) => KnightPosts.Of(Seed, Key(City), _Global.INT32(kid)) is > 0 and var post ? post : -1;

    /// <summary>By how much the one in charge of fights shortens training, as a ratio.</summary>
    public float combatBonus() => BuildRules.Combat(Seed, Key(City));
    /// <summary>By how much the politician shortens building, as a ratio.</summary>
    public float politicsBonus() => BuildRules.Politics(Seed, Key(City));
    /// <summary>By how much the one in charge of intelligence shortens studies, as a ratio.</summary>
    public float intelligenceBonus() => BuildRules.Intelligence(Seed, Key(City));

    /// <summary>Gold an hour for a post that he holds.</summary>
    public int getLeadersalary(int kid) => Record(City, kid) is { } knight ? Level(knight) * KnightRules.Salary : 0;
    public long getLeadersalarySum(int cityId) => KnightPosts.Salaries(Seed, Key(cityId));
    /// <summary>Gold an hour for each level.</summary>
    public int getLeaderSalaryRate() => KnightRules.Salary;

    public void assignJob(int position, int kid, Action? ok)
    {
        var city = City;
        VeskNet.reqGeneralAssignJob([city, kid, position], reply =>
        {
            if (Record(city, kid) is { } knight) knight.Make("knightEnergy").Value = Math.Max(0, _Global.INT32(knight["knightEnergy"]) - 1);
            Appoint(city, position, Text(kid));
            Quests.Instance.checkForElse();
            ok?.Invoke();
        }, null);
    }

    public void unassignKnight(int position, int kid, Action? ok)
    {
        var city = City;
        VeskNet.reqUnassignKnight([kid, city], reply =>
        {
            Appoint(city, position, "0");
            ok?.Invoke();
        }, null);
    }

    private static void Appoint(int city, int position, string kid)
    {
        if (KnightPosts.Key(position) is { } post) Seed.Make("leaders", Key(city), post).Value = kid;
    }
}
