/*
 * Shows one incoming attack: a block of facts on top, then sections for research, heroes and
 * troops. Init wires the buttons and builds the sections; SetUIData, which needs them, clears the
 * old rows, fills the facts and stacks the sections from top to bottom. OnSecond counts down the
 * arrival from cachedData. Values that are empty or below 1 appear as the watchtower's upgrade
 * message.
 */
using Highmarch.Engine;
using static Highmarch.Client.AvaIncomingAttackDetailData;

namespace Highmarch.Client;

/// <summary>One attack. What the watchtower doesn't see tells that a higher one would.</summary>
public sealed partial class AvaIncomingAttackDetail : UIObject
{
    private const string Unseen = "WatchTower.UpgradeMsg";

    public Button btnBack = null!;
    public Label title = null!;
    public ScrollView scrollView = null!;
    public ComposedUIObj detail = null!, post = null!;
    public Label l_bg = null!, target = null!, targetContent = null!, arrivalTime = null!, arrivalTimeContent = null!, attacker = null!,
        attackerContent = null!, armySize = null!, armySizeContent = null!, generalLevel = null!, generalLevelContent = null!;
    public Button targetBtn = null!;
    public Label enemyResearch = null!, enemyHero = null!, enemyTroop = null!, noTech = null!, noHero = null!, noTroop = null!;
    public UIList techList = null!, heroList = null!, troopList = null!;
    public ListItem techItem = null!, troopItem = null!;
    public SimpleHeroItem heroItem = null!;
    public FontColor coordColor = FontColor.Blue;

    [Live] public Action? OnGoBack { get; set; }

    /// <summary>
    /// Read long after SetUIData: by the sections' empty texts, the target button and the
    /// countdown.
    /// </summary>
    private AvaIncomingAttackDetailData? cachedData;
    /// <summary>
    /// Empty until Init, then in the order research, heroes, troops, on which the indexes in
    /// SetUIData rely.
    /// </summary>
    private InternalUIList[] internalUILists = [];

    public override void Init()
    {
        base.Init();
        // The functions for the empty texts run at each fill, not here. A knight level above 0 is
        // taken as a sign that the tower sees heroes: at level 12 an empty list says there are
        // none, at 0 that a higher tower is needed. Research also needs CanSeeEnemyResearch, and
        // an empty troop list gets the upgrade message in either case.
        internalUILists =
        [
            new(techList, techItem, enemyResearch, "WatchTower.EnemyResearch", noTech,
                () => cachedData is { KnightLevel: > 0 } && GameMain.Ava.Seed.CanSeeEnemyResearch ? "AVA.chrome_attackme_NoTech" : Unseen),
            new(heroList, heroItem, enemyHero, "Dungeon.Detail_SubTitle1", noHero, () => cachedData is { KnightLevel: > 0 } ? "AVA.chrome_attackme_NoHero" : Unseen),
            new(troopList, troopItem, enemyTroop, "Common.Troops", noTroop, () => Unseen),
        ];
        btnBack.OnClick = () => OnGoBack?.Invoke();
        targetBtn.OnClick = () => AvaRallyAttackDetail.GoTo(cachedData?.CoordX ?? 0, cachedData?.CoordY ?? 0);
        post.component = [
            l_bg, target, targetContent, targetBtn, arrivalTime, arrivalTimeContent, attacker,
            attackerContent, armySize, armySizeContent, generalLevel, generalLevelContent];
        detail.component = [post, noTech, techList, noHero, heroList, noTroop, troopList, enemyResearch, enemyTroop, enemyHero];
        l_bg.setBackground("square_black2", TextureType.DECORATION);
        foreach (var (label, key) in new[]
        {
            (title, "WatchTower.IncomingAttacks"), (target, "Common.Target"), (arrivalTime, "Common.Arrival"),
            (attacker, "Common.Attacker"), (armySize, "WatchTower.ArmySize"), (generalLevel, "WatchTower.GeneralLevel"),
        }) label.txt = Datas.getArString(key);
        scrollView.Init();
        scrollView.component = [detail];
    }

    /// <summary>An <see cref="AvaIncomingAttackDetailData"/>.</summary>
    public override void SetUIData(object? data)
    {
        // Other data is ignored, and the attack shown before stays.
        if (data is not AvaIncomingAttackDetailData attack) return;
        Clear();
        // Must be set before the sections are filled, since their empty texts look at it.
        cachedData = attack;
        PopulatePostUI(attack);
        // Each section starts where the one above ends: if the facts end at 400, the research
        // title is at 405, and the bottom of its list is passed on to the heroes.
        var end = post.rect.Bottom;
        end = internalUILists[0].PopulateData(end, attack.Researches, Fill);
        end = internalUILists[1].PopulateData(end, attack.Heros, (row, hero) => row.SetRowData(hero));
        end = internalUILists[2].PopulateData(end, attack.Troops,
            (row, troop) => Fill(row, TextureMgr.Instance.UnitSpt?.GetTile("ui_" + _Global.GetString(troop.Id)), _Global.NumFormat(troop.Count)));
        // The last end is the height of the whole content; it is set before the scroll view lays
        // itself out.
        detail.rect.Height = end;
        scrollView.AutoLayout();
        scrollView.MoveToTop();
    }

    private void PopulatePostUI(AvaIncomingAttackDetailData attack)
    {
        var unseen = Datas.getArString(Unseen);
        // One coordinate of 0 is enough to count as no place: (0,250) shows just the tile's name
        // and disables the button.
        var placed = attack.CoordX != 0 && attack.CoordY != 0;
        targetContent.txt = placed
            ? $"{attack.ToTileName} <color={_Global.FontColorEnumToString(coordColor)}>({_Global.GetString(attack.CoordX)},{_Global.GetString(attack.CoordY)})</color>"
            : attack.ToTileName;
        targetBtn.SetDisabled(!placed);
        // Measured once the text is set, so that the button is as wide as what it covers.
        targetBtn.rect = targetContent.rect with { Width = _Global.GUICalcWidth(targetContent.mystyle, targetContent.txt) };
        attackerContent.txt = attack.AttackerName == "" ? unseen : _Global.Plain(attack.AttackerName);
        armySizeContent.txt = attack.ArmySize < 1 ? unseen : _Global.NumFormat(attack.ArmySize);
        generalLevelContent.txt = attack.KnightLevel < 1 ? unseen : Knight.MarkedLevel((int)attack.KnightLevel);
        // Stands until the next OnSecond, and stays if the attack has no arrival time.
        arrivalTimeContent.txt = unseen;
    }

    /// <summary>
    /// Player skills bring their own icon; other categories take a tile named after their id, such
    /// as timg_12 for 12.
    /// </summary>
    private static void Fill(ListItem row, ResearchOrSkill known) => Fill(row, known.ItsCategory == Category.AvaPlayerSkill
        ? GameMain.Ava.PlayerSkill.GetPlayerSkill(known.Id)?.Icon : TextureMgr.Instance.UnitSpt?.GetTile("timg_" + _Global.GetString(known.Id)), _Global.Level(known.Level));

    private static void Fill(ListItem row, Tile? picture, string text)
    {
        // Templates may lack an icon or a description; what is missing is skipped.
        if (row.icon != null) (row.icon.useTile, row.icon.tile) = (true, picture);
        row.description?.txt = text;
    }

    public override void Update()
    {
        base.Update();
        scrollView.Update();
    }

    protected override void OnSecond()
    {
        // An arrival that has passed shows as zero: 1000 at time 1004 gives 0, not -4.
        if (cachedData?.ArrivalTime is { } arrival) arrivalTimeContent.txt = _Global.timeFormatStr(Math.Max(0, arrival - GameMain.unixtime));
    }

    public override void Draw()
    {
        if (!visible) return;
        KeepUp();
        Gui.Current.BeginGroup(rect);
        title.Draw();
        btnBack.Draw();
        scrollView.Draw();
        Gui.Current.EndGroup();
    }

    public void Clear()
    {
        // The rows go, but cachedData stays, so the facts and the countdown remain until another
        // attack is set.
        foreach (var section in internalUILists) section.Clear();
    }
}
