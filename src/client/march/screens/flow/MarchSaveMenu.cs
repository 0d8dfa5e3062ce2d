/*
 * Lays out a march preset for a last look and sends it to the server once the player has agreed.
 * OnPush takes an Argument and fills the knight, troops, heroes and boosts from it; the OK button
 * checks it and asks, and only the answer yes leads to Keep. The menu closes itself in the
 * callback of the saving call, so it stays open until then.
 */
namespace Highmarch.Client;

/// <summary>Shows once more what is to be kept, and keeps it.</summary>
public sealed class MarchSaveMenu : PopMenu
{
    /// <summary>
    /// Preset.Troops feeds the list on view, while Troops is what gets sent. Whoever opens the menu
    /// must fill both from the same choice.
    /// </summary>
    internal sealed record Argument(int Place, MarchPreset Preset, List<BarracksBase.TroopInfo> Troops);

    public Label texture_line = null!, L_Title1 = null!, l_Title2 = null!, bufficon1 = null!, bufficon2 = null!, bufficon3 = null!;
    public MarchHeroPlaces heroes = null!;
    public MarchGeneralItem3 ins_generalItem = null!;
    public ScrollList scroll_troop = null!;
    public RallyTroopItem ins_troopItem = null!;
    public Button ok_Btn = null!;

    /// <summary>
    /// Starts empty, so there is something to show even without an Argument. Knight 0 and no troops
    /// also make the OK button refuse it.
    /// </summary>
    private Argument shown = new(0, new(0, [], [], []), []);

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("Preset.SavePresetTitle");
        (L_Title1.txt, l_Title2.txt) = (Datas.getArString("Preset.KnightTitle"), Datas.getArString("Preset.HeroTroopTitle"));
        ok_Btn.txt = Datas.getArString("Common.OK_Button");
        texture_line.setBackground("between line", TextureType.DECORATION);
        ins_generalItem.Init();
        heroes.Init();
        scroll_troop.Init(ins_troopItem);
        ok_Btn.OnClick = OnClickOKBtn;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // A parameter of another kind leaves the former one in place.
        shown = param as Argument ?? shown;
        ins_generalItem.SetRowData(General.Instance.getKinghtInfoBykid(shown.Preset.Knight));
        // The preset knows only kind and number, so the full troop records for the rows are made
        // from these.
        scroll_troop.SetData(shown.Preset.Troops.Select(troop => Barracks.Instance.creatTroopInfo(troop.Kind, troop.Count)).ToList());
        scroll_troop.ResetPos();
        heroes.Show(shown.Preset.Heroes);
        MarchDefaultMenu.Fill([bufficon1, bufficon2, bufficon3], [.. shown.Preset.Boosts.Select(item => (Tile?)TextureMgr.Instance.LoadTileOfItem(item))]);
    }

    private void OnClickOKBtn()
    {
        // A knight and at least one kind of troops are required; heroes and boosts may be missing.
        if (shown.Preset.Knight == 0 || shown.Preset.Troops.Length == 0)
        {
            ErrorMgr.Instance.PushError("", Datas.getArString("Preset.NoSelected"));
            return;
        }
        MenuMgr.Instance.Ask(new(Datas.getArStringWithParams("Preset.SavePresetText", shown.Place), () => Keep(shown)) { Shape = QuestionShape.Middle });
    }

    private void Keep(Argument kept) => VeskNet.saveDefaultMarch(GameMain.Instance.getCurCityId(), kept.Place, kept.Preset.Knight, kept.Troops,
        List(kept.Preset.Heroes), List(kept.Preset.Boosts.Select(item => (long)item)), _ =>
        {
            MenuMgr.Instance.PushMessage(Datas.getArString("Preset.SaveSuccess"));
            MenuMgr.Instance.PopMenu(menuName);
        });

    /// <summary>
    /// Each id is followed by a comma, the last one too: 7 and 12 become "7,12,".
    /// </summary>
    private static string List(IEnumerable<long> ids) => string.Concat(ids.Select(id => _Global.GetString(id) + ","));

    public override void Update()
    {
        base.Update();
        // The list is a part of this menu and gets its ticks only from here.
        scroll_troop.Update();
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[texture_line, L_Title1, ins_generalItem, l_Title2, scroll_troop, heroes, bufficon1, bufficon2, bufficon3, ok_Btn])
            part.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        scroll_troop.Clear();
    }
}
