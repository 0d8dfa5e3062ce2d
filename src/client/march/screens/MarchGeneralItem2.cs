using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A knight to choose for a march. He can also be taught here.</summary>
public sealed class MarchGeneralItem2 : GeneralReincarnationInfo
{
    public Label? l_bg;
    public ToggleButton toggle_button = null!;
    public Label l_img = null!, labelStar = null!, l_name = null!, l_lv = null!, l_per = null!, l_Line = null!;
    public Label attackIcon = null!, attackContent = null!, healthIcon = null!, healthContent = null!;
    /// <summary>Over the portrait: it opens all that is known about him.</summary>
    public Button btn_img = null!;
    public SimpleLabel l_info = null!;
    public Button btn_exp = null!, area_Btn = null!;
    public PercentBar p_bar = null!;
    public bool isShowKnightTier;

    private GeneralInfoVO? data;

    public override void Init()
    {
        base.Init();
        m_generalName = l_name;
        p_bar.Init(50, 100);
        l_info.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture("infor_icon", TextureType.DECORATION);
        btn_img.OnClick = onClickImg;
        (btn_exp.txt, btn_exp.OnClickWithParam) = (Datas.getArString("Common.PlusExp_button"), buttonHandler);
        area_Btn.OnClickWithParam = areaClick;
        area_Btn.rect = new(0, 0, btn_exp.rect.X - 20, rect.Height);
        l_Line.setBackground("between line_list_small", TextureType.DECORATION);
        var isTold = MenuMgr.Instance.Knows("KnightInformationPopMenu");
        l_info.SetVisible(isTold);
        btn_img.SetVisible(isTold);
    }

    public override void SetRowData(object? data)
    {
        if (data is not GeneralInfoVO row) return;
        this.data = row;
        btn_exp.EnableGreenButton(!row.bAvaOnly);
        toggle_button.valueChangedFunc = valueChangedFunc;
        toggle_button.SetSelected(false);
        var (model, gear, kid) = (General.Instance, GearManager.Instance, _Global.GetString(row.knightId));
        var order = row.bAvaOnly ? row.cityOrder : GameMain.Instance.getCurCityOrder();
        var learned = row.bAvaOnly ? model.calcExpLvl(kid, GameMain.Instance.getCityIdByCityOrder(order)) : model.calcExpLvl(kid);
        l_name.ShowName(model.getKnightShowName(row.knightName, order));
        l_img.ShowIcon(model.getGeneralTextureName(row.knightName, order));
        l_per.txt = $"{_Global.GetString(learned[0])}/{_Global.GetString(learned[2])}";
        p_bar.Init(learned[0], learned[2]);
        l_lv.txt = row.starLevel != "" ? row.starLevel : _Global.GetString(learned[1]);
        var knight = gear.GearKnights.GetKnight(row.knightId);
        attackContent.txt = _Global.GetString(gear.GetShowKnightAttackLongVal(knight));
        healthContent.txt = _Global.GetString(gear.GetShowKnightLifeLongVal(knight));
        isShowKnightTier = labelStar.ShowTier(knight);
        SetData(row.isStar, knight?.legendKnightType ?? 0);
    }

    public void areaClick(object? param)
    {
        if (data is { selected: false }) valueChangedFunc(true);
    }

    public void valueChangedFunc(bool b)
    {
        if (b) handlerDelegate?.handleItemAction(Constant.Action.MARCH_GENERAL_SELECT, data);
    }

    public void buttonHandler(object? param) => MenuMgr.Instance.PushMenu("GenExpBoostMenu", new Hashtable { ["kid"] = data?.knightId ?? 0 }, KnightViews.Zoom);
    public void onClickImg() => MenuMgr.Instance.PushMenu("KnightInformationPopMenu", _Global.GetString(data?.knightId), KnightViews.Zoom);

    public override void SetScrollPos(int pos, int listHeight)
    {
        var isInside = rect.Y - pos >= 0 && rect.Bottom - pos <= listHeight;
        l_img.drawTileByGraphics = labelStar.drawTileByGraphics = isInside && Gui.Current.Color.A == 1;
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        l_bg?.Draw();
        toggle_button.selected = data is { selected: true };
        toggle_button.Draw();
        l_img.Draw();
        if (isShowKnightTier) labelStar.Draw();
        l_info.Draw();
        l_lv.Draw();
        btn_img.Draw();
        area_Btn.Draw();
        btn_exp.Draw();
        p_bar.Draw();
        l_per.Draw();
        attackIcon.Draw();
        attackContent.Draw();
        healthIcon.Draw();
        healthContent.Draw();
        l_Line.Draw();
        prot_drawItems();
        Gui.Current.EndGroup();
    }
}
