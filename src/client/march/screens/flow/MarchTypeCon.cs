/*
 * Lets the player write a target and pick what the army shall do, then leads to the screen that
 * fits the type. OnPush hands its parameter to Begin, which fills the fields and has Offer build
 * the rows; a tapped row comes back through handleItemAction to Choose. The choice lives in the
 * shared March data, and the next button adds the target to it before Next opens a screen. Begin
 * must set the war flag and the visibility of the fields before Offer, which depends on both.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>Where the army shall go, unless that is settled, and what it shall do there.</summary>
public sealed class MarchTypeCon : MarchStep, IEventHandler
{
    private const int BelowHead = 96, BelowPlace = 250, Margin = 10;

    public ComposedUIObj posCon = null!, typeCon = null!;
    public Label p_l_title = null!, p_l_x = null!, p_l_y = null!, t_l_title = null!, t_l_bg = null!;
    public InputText p_it_x = null!, p_it_y = null!;
    public Button btn_bookmark = null!, next_Btn = null!;
    public ScrollList t_scroll = null!;
    public MarchTypeItem ins_typeItem = null!;

    /// <summary>
    /// Set by Begin; it decides the usual types, the highest coordinate and which war branches of
    /// Next apply.
    /// </summary>
    private bool isAva;

    public override void Init()
    {
        base.Init();
        posCon.component = [p_l_title, p_l_x, p_l_y, p_it_x, p_it_y, btn_bookmark];
        typeCon.component = [t_l_title, t_l_bg, t_scroll];
        title?.txt = Datas.getArString("ModalTitle.March");
        (p_l_title.txt, p_l_x.txt, p_l_y.txt) = (Datas.getArString("Common.Target"), Datas.getArString("Common.X"), Datas.getArString("Common.Y"));
        FormFields.Init(next_Btn, p_it_x, p_it_y);
        foreach (var field in (InputText[])[p_it_x, p_it_y])
        {
            (field.type, field.hidInput) = (4, false);
            (field.filterInputFunc, field.inputDoneFunc) = (filterInputFunc, inputDoneFunc);
        }
        btn_bookmark.OnClick = ChooseBookmark;
        t_scroll.Init(ins_typeItem);
        t_scroll.itemDelegate = this;
        next_Btn.OnClick = OnNextBtnClick;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        Begin(param as MarchStart);
        next_Btn.txt = March.GetNextBtnTxt();
    }

    /// <summary>Offers the types that the march may have.</summary>
    public void Begin(MarchStart? start)
    {
        // For a rally the start's types are waiting times in minutes, not march types.
        var rally = start?.Type == MarchType.RALLY_ATTACK;
        isAva = start?.IsAtWar == true;
        var (x, y) = start?.Place ?? (0, 0);
        // Without a place both fields get 0, which OnNextBtnClick refuses. With a place the fields
        // are hidden but still hold it, and Target reads it from there.
        setXY(_Global.GetString(x), _Global.GetString(y));
        posCon.SetVisible(start?.Place == null);
        btn_bookmark.SetVisible(!isAva);
        t_l_title.txt = rally ? "Rally Time" : Datas.getArString("OpenRallyPoint.MarchType");
        Offer(start?.Types ?? Usual(), rally, start?.DefaultSelectType ?? MarchType.ATTACK);
    }

    /// <summary>The types of marches that are offered usually; giants march home from the fifth city.</summary>
    private int[] Usual()
    {
        if (isAva) return [AvaMarchType.ATTACK, AvaMarchType.RALLYATTACK, AvaMarchType.REINFORCE];
        int[] usual = [MarchType.TRANSPORT, MarchType.REINFORCE, MarchType.ATTACK, MarchType.REASSIGN];
        var settings = Datas.Instance;
        // The extra row needs a hospital city id above 0 that equals the current city's id: 7 and
        // 7 add it, 0 and 0 do not.
        return settings.getHospitalCityId() is > 0 and var fifth && fifth == settings.getCityId() ? [.. usual, MarchType.GIANTTPWER] : usual;
    }

    /// <summary>
    /// In a rally, types 5 and 10 become two RALLY_ATTACK rows with rallyTime 5 and 10, shown as
    /// 5Min and 10Min.
    /// </summary>
    private void Offer(int[] types, bool rally, int chosen)
    {
        var rows = types.Select((type, i) => new MarchChoice
        {
            type = rally ? MarchType.RALLY_ATTACK : type, rallyTime = rally ? type : 0, content = rally ? type + "Min" : NameOf(type), line = i + 1 < types.Length,
        }).ToList();
        // With no types, the earlier rows, sizes and choice stay as they are.
        if (rows.Count == 0) return;
        // LastIndexOf gives -1 when the wanted type is not offered; Max turns that into the first
        // row, so something is chosen before any tap.
        Choose(rows[Math.Max(0, Array.LastIndexOf(types, chosen))]);
        var height = ins_typeItem.rect.Height * rows.Count;
        (t_l_bg.rect.Height, t_scroll.rect.Height) = (height + Margin, height + Margin / 2);
        // Needs the background's new height, so it comes after it. Four rows of 60 make the
        // background 250 high and the list 245.
        typeCon.rect.Height = t_l_bg.rect.Bottom + Margin;
        typeCon.rect.Y = posCon.visible ? BelowPlace : BelowHead;
        t_scroll.SetRow_Col_PerPage();
        t_scroll.Clear();
        t_scroll.SetData(rows);
        t_scroll.ResetPos();
    }

    private static string NameOf(int type) => Datas.getArString(type switch
    {
        MarchType.TRANSPORT => "Common.Transport",
        MarchType.REINFORCE or AvaMarchType.REINFORCE => "Common.Reinforce",
        MarchType.REASSIGN => "Common.Reassign",
        MarchType.GIANTTPWER => "Common.GiantTowerReturn",
        AvaMarchType.RALLYATTACK => "AVA.chrome_rallyattackbtn",
        _ => "Common.Attack",
    });

    public void setXY(string x, string y) => (p_it_x.txt, p_it_y.txt) = (x, y);

    /// <summary>
    /// An emptied field stays empty, so that a number can be deleted and written anew; digits go
    /// through the limits of inputDoneFunc.
    /// </summary>
    public string filterInputFunc(string before, string text)
    {
        var digits = _Global.FilterStringToNumberStr(text);
        return digits == "" ? "" : inputDoneFunc(digits);
    }

    /// <summary>
    /// Keeps a coordinate between 1 and the width of the map in use, for X and Y alike; 0 becomes
    /// 1.
    /// </summary>
    public string inputDoneFunc(string text) => _Global.GetString(Math.Clamp(_Global.INT64(text), 1, isAva ? Constant.Map.AVA_MINIMAP_WIDTH : Constant.Map.WIDTH));

    private static void ChooseBookmark()
    {
        BookmarkMode.Current.ForMarch = true;
        MenuMgr.Instance.PushMenu("BookmarkMenu", null);
    }

    public void handleItemAction(string action, object? param)
    {
        if (action == Constant.Action.MARCH_TYPE_SELECT && param is MarchChoice choice) Choose(choice);
    }

    /// <summary>Troops that move for good may need several marches.</summary>
    public static void Choose(MarchChoice choice)
    {
        // The old record is cleared before the new one is marked, so choosing the same record
        // again leaves it selected. Rows draw their toggle from this flag.
        March.item_type_data?.selected = false;
        choice.selected = true;
        March.item_type_data = choice;
        March.SetMarchType(choice.type);
        // A rally leaves VisibleMarchCount as it was; the other types set it anew.
        if (choice.type == MarchType.RALLY_ATTACK) return;
        March.VisibleMarchCount = choice.type == MarchType.REASSIGN && Attack.Instance.checkOverMarch() ? Attack.Instance.GetVisibleMarchCount() : 1;
    }

    /// <summary>The place that the player has written; 0 where nothing is written.</summary>
    public (int X, int Y) Target => (_Global.INT32(p_it_x.txt), _Global.INT32(p_it_y.txt));

    private void OnNextBtnClick()
    {
        var (x, y) = Target;
        if (x == 0 || y == 0) Refuse("Error.March_NeedXY");
        else if (March.march_type < 0) Refuse("Error.March_NeedType");
        else
        {
            // Must come before Next, since AskRallyTime builds its start from the target held in
            // March.
            March.SetTarget(x, y);
            Next(x, y);
        }
    }

    private void Next(int x, int y)
    {
        switch (March.march_type)
        {
            case MarchType.TRANSPORT or MarchType.REASSIGN or MarchType.GIANTTPWER: Open("ChooseTroops"); break;
            case MarchType.ATTACK:
                VeskNet.getTileInfoByCoord(x, y, reply =>
                {
                    // The reply comes later, when the player may be in another menu; it is then
                    // dropped, so that nothing opens over that menu.
                    if (MenuMgr.Instance.GetCurMenuName() != menuName) return;
                    var land = WorldBossController.instance.isWorldBoss(x, y) ? 0 : _Global.INT32(reply.At("tileinfo", "tileType"));
                    WildernessMgr.Instance.AskForRoom(land, x, y, () => Open("MarchDefaultMenu", _Global.INT32(reply["city"]) == 1 ? true : null));
                }, null);
                break;
            // Outside the war this type and the next fall to the default, which opens SelectKnight
            // without asking for room.
            case AvaMarchType.ATTACK when isAva: GameMain.Ava.TileShare.AskForRoom(() => Open("SelectKnight")); break;
            case AvaMarchType.RALLYATTACK when isAva: GameMain.Ava.TileShare.AskForRoom(AskRallyTime); break;
            default: Open("SelectKnight"); break;
        }
    }

    public override void Update()
    {
        base.Update();
        t_scroll.Update();
    }

    public override void DrawItem()
    {
        base.DrawItem();
        // Drawn here and not in DrawPage, because a page of MarchMenu runs only DrawPage and uses
        // the menu's button.
        next_Btn.Draw();
    }

    protected override void DrawPage()
    {
        posCon.Draw();
        typeCon.Draw();
    }

    public void Clear() => t_scroll.Clear();

    public override void OnPopOver()
    {
        base.OnPopOver();
        Clear();
    }
}
