/*
 * Shows what a player takes along to another world: portrait, name and totals above, then two rows
 * for gems and hearts, then a block per city. Init wires the texts and lists once; Show fills them
 * from a server reply. Amounts brought come from the reply, amounts owned from the game's own
 * state, and both meet in a BringResData. MigrateResItem writes such a pair as a row; the upper
 * list uses it directly, while MigrateRoleResItems holds an array of them and fills it by kind of
 * resource.
 */
namespace Highmarch.Client;

/// <summary>What comes along: gems and hearts, then the stores of each city.</summary>
public sealed class MigrateRoleInfo : MigratePage
{
    public Label icon1 = null!, lv1 = null!, facts1 = null!, noRole = null!, noticeLabel = null!, noticeLabel2 = null!, type1 = null!, bring1 = null!, own1 = null!;
    public Button infoButton1 = null!;
    public ScrollList scroll1 = null!, scroll3 = null!;
    public MigrateResItem resListItem = null!;
    public MigrateRoleResItems migrateRoleResItem = null!;

    private static HashObject Seed => GameMain.Instance.getSeed();

    protected override IEnumerable<UIObject?> Parts => [icon1, lv1, facts1, noRole, infoButton1, type1, bring1, own1, scroll1, scroll3, noticeLabel, noticeLabel2];

    public override void Init(ComposedMenu parent)
    {
        base.Init(parent);
        Say((mtitle, "Migrate.Role_Title"), (noRole, "Migrate.Role_NoRole"),
            (noticeLabel, "Migrate.Role_Rule"), (noticeLabel2, "Migrate.Role_Rule2"),
            (type1, "Migrate.Role_Type"), (bring1, "Migrate.Role_Bring"), (own1, "Migrate.Role_You_Own"),
            (nextButton, "Migrate.Role_Button"));
        infoButton1.OnClick = MigrateMenu.OnInfo;
        nextButton.OnClick = () => Way.PushSubMenu(Way.account, null);
        scroll1.Init(resListItem);
        scroll3.Init(migrateRoleResItem);
    }

    protected override void Show(HashObject reply)
    {
        var told = reply["migrateResource"];
        var gems = _Global.INT64(Seed.At("player", "shadowGems"));
        icon1.ShowIcon(AvatarMgr.Instance.GetAvatarTextureName(AvatarMgr.Instance.PlayerAvatar));
        lv1.ShowName($"{GameMain.Instance.getUserName()} ({Datas.GetFormattedString("HeroHouse.Collection_Level", _Global.GetString(Seed.At("player", "title")))})");
        facts1.txt = MigrateTexts.Facts(_Global.INT64(Seed.At("player", "might")), gems, _Global.GetObjectValues(Seed["cities"]).Length);
        // Visible only when a world is selected and the player has no account there; with no
        // selection the pattern fails and the label is hidden.
        noRole.SetVisible(Way.selectWordData is { hasAccount: false });
        // Neither row names a resource type, so it stays -1 and no picture is shown; gems are
        // written in full, hearts through NumSimlify.
        scroll1.SetData(new[]
        {
            new MigrateResItem.BringResData(Datas.getArString("Migrate.Role_World_Gem"), _Global.INT64(told?["shadowGems"]), gems, IsWhole: true),
            new MigrateResItem.BringResData(Datas.getArString("Migrate.Role_Item1"), _Global.INT64(told?["braveHeart"]), MyItems.Instance.countForItem(Constant.ItemId.BraveHeart)),
        });
        scroll3.SetData(_Global.GetObjectValues(told?["resourceInfo"]));
        scroll3.ResetPos();
    }

    public override void Update() => scroll3.Update();

    public override void OnPopOver()
    {
        scroll1.Clear();
        scroll3.Clear();
    }
}

/// <summary>The stores of a city.</summary>
public sealed class MigrateRoleResItems : ListItem
{
    private const long Hour = 3600;
    /// <summary>
    /// Position in this array is position in rows: rows[5] shows kind 7. Kind 0 is gold, which has
    /// a key of its own in the reply.
    /// </summary>
    private static readonly int[] Kinds = [0, 1, 2, 3, 4, 7];

    public Label cityName = null!, houseLv = null!;
    public Label? topBack;
    public MigrateResItem[] rows = [];

    public override void SetRowData(object? data)
    {
        if (data is not HashObject city) return;
        cityName.ShowName(_Global.GetString(city["cityName"]));
        houseLv.txt = _Global.WithLevel(Datas.getArString("buildingName.b9"), _Global.INT64(city["houseLv"]));
        for (var at = 0; at < rows.Length && at < Kinds.Length; at++)
        {
            var kind = Kinds[at];
            // Gold comes as plain units, the rest as units times 3600: 7200 becomes 2, and 3599
            // would become 0, as the division drops the remainder. The product needs a long, since
            // 72000000000 for 20000000 units is beyond an int.
            var bring = kind == 0 ? _Global.INT64(city["gold"]) : _Global.INT64(city["resource" + _Global.GetString(kind) + "x3600Migrate"]) / Hour;
            rows[at].SetRowData(new MigrateResItem.BringResData(
                Datas.getArString("ResourceName.a" + _Global.GetString(kind)), bring,
                Resource.Instance.getCountForTypeInSeed(kind, _Global.INT32(city["cityId"])), kind));
            // The rows lie in an array rather than a scroll list, so they get their index here; it
            // decides which ones show the line.
            rows[at].SetIndexInList(at);
        }
    }

    public override void DrawItem()
    {
        topBack?.Draw();
        cityName.Draw();
        houseLv.Draw();
        foreach (var row in rows) row.Draw();
    }
}

/// <summary>How much of a thing comes along, and how much there is.</summary>
public sealed class MigrateResItem : ListItem
{
    /// <summary>A resource has a picture. Gems are told to the last one. Of what is too many, some stay behind.</summary>
    public sealed record BringResData(string typeName, long bring, long own, int resourceType = -1, bool IsWhole = false, bool IsTooMany = false);

    public Label m_name = null!, m_bring = null!, m_own = null!;
    public Label? m_icon, m_line;

    public override void SetRowData(object? data)
    {
        if (data is not BringResData thing) return;
        m_name.txt = thing.typeName;
        (m_bring.txt, m_own.txt) = thing.IsWhole
            ? (_Global.NumFormat(thing.bring), _Global.NumFormat(thing.own))
            : (_Global.NumSimlify(thing.bring), _Global.NumSimlify(thing.own));
        // Must follow the assignment above, as it wraps the number already written there in the
        // colour tag.
        if (thing.IsTooMany) m_own.txt = $"<color=#ff0000>{m_own.txt}</color>";
        // Type 0 is gold and has a picture, so the test is for zero or more, not above zero.
        m_icon?.SetVisible(thing.resourceType >= 0);
        if (thing.resourceType >= 0) m_icon?.Background = Resource.Instance.getResourceTexure(thing.resourceType);
    }

    public override void SetIndexInList(int index)
    {
        base.SetIndexInList(index);
        m_line?.SetVisible(index % 2 == 0);
    }

    public override void DrawItem()
    {
        m_line?.Draw();
        m_icon?.Draw();
        m_name.Draw();
        m_bring.Draw();
        m_own.Draw();
    }
}
