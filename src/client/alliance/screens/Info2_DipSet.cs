/*
 * Searches alliances by name and sets the diplomatic status of the ticked ones. Search sends the
 * typed name with Show as the callback, and Show puts the answer into rows, which feeds the list
 * and the pager. Ticks live in the selected flag of the alliance records, and Set gathers the ids
 * from there. Both the tick-all toggle and Set work on the page being shown.
 */
namespace Highmarch.Client;

/// <summary>Looks for alliances by name and makes them friends, enemies or neither.</summary>
public sealed class Info2_DipSet : ComposedUIObj
{
    /// <summary>
    /// The status codes that Set hands to reqSetAllianceDiplomacies; the three buttons at the
    /// bottom pass one each.
    /// </summary>
    private const int Neutral = 0, Friendly = 1, Hostile = 2;

    public Label l_t1 = null!, l_t2 = null!, l_empty = null!, l_bg1 = null!, tl_1 = null!, tl_3 = null!, tl_4 = null!;
    public InputText it_in = null!;
    public Button btn_search = null!, btn_friendly = null!, btn_neutral = null!, btn_hostile = null!;
    public ToggleButton check_all = null!;
    public ScrollList scroll_list = null!;
    public Dip_SetItem ins_setItem = null!;
    public Button4Page b4g = null!;
    public Engine.ITexture? bgMiddleBodyPic;

    private PagedRows<DipAllianceVO> rows = null!;

    public override void Init()
    {
        base.Init();
        // Must exist before the pager gets its handler: rows.Show is bound to this very object, so
        // a later replacement of rows would leave the pager turning the old one.
        rows = new(scroll_list, b4g);
        scroll_list.Init(ins_setItem);
        FormFields.Init(btn_search, it_in);
        b4g.Init();
        b4g.pageChangedHandler = rows.Show;
        foreach (var (widget, key) in ((SimpleUIObj, string)[])
        [
            (l_t1, "Common.Search"), (btn_search, "Common.Search"), (l_t2, "Common.SearchResults"),
            (l_empty, "AllianceInfo.SearchHint"), (tl_1, "Alliance.AllianceNameAndOwner"), (tl_3, "Common.Ranking"),
            (tl_4, "Common.Might"),
            (btn_friendly, "Alliance.relationFriendly"), (btn_neutral, "Alliance.relationNeutral"), (btn_hostile, "Alliance.relationHostile"),
        ]) widget.txt = Datas.getArString(key);
        btn_search.OnClick = Search;
        btn_friendly.OnClick = () => Set(Friendly);
        btn_neutral.OnClick = () => Set(Neutral);
        btn_hostile.OnClick = () => Set(Hostile);
        check_all.valueChangedFunc = on =>
        {
            foreach (var other in rows.Shown) other.selected = on;
        };
        bgMiddleBodyPic = TextureMgr.Instance.LoadTexture("ui_bg_wood", TextureType.BACKGROUND);
        foreach (var part in (UIObject[])[l_bg1, l_t1, it_in, btn_search, l_t2, check_all, tl_1, tl_3, tl_4, scroll_list, l_empty, b4g, btn_friendly, btn_neutral, btn_hostile])
            addUIObject(part);
    }

    private void Search()
    {
        InputText.closeActiveInput();
        // Trim serves only the test, so blank input sends nothing, while a name with outer spaces
        // goes out as typed.
        if (it_in.txt.Trim().Length > 0) Alliance.Instance.reqAllianceSearch(it_in.txt, Show);
    }

    private void Show(IEnumerable<DipAllianceVO> found)
    {
        rows.Set(found);
        check_all.SetSelected(false);
        // Until the first answer this label holds the search hint; from then on it says that
        // nothing was found and shows only when the page has no rows.
        l_empty.txt = Datas.getArString("AllianceInfo.NoneFound");
        l_empty.SetVisible(rows.Shown.Count == 0);
    }

    private void Set(int status)
    {
        // Reads the current page only, so an alliance ticked on another page is not sent. With
        // nothing ticked the player gets an error and no request goes out.
        int[] ids = [.. rows.Shown.Where(other => other.selected).Select(other => other.allianceId)];
        if (ids.Length == 0) ErrorMgr.Instance.PushError("", Datas.getArString("SetAllianceDiplomacies.SelectAtLeastOne"));
        else Alliance.Instance.reqSetAllianceDiplomacies(ids, status, null);
    }

    public override void DrawBackGround() => drawTexture(bgMiddleBodyPic, 0, 0, rect.Width, rect.Height);

    public override void Update() => scroll_list.Update();
}
