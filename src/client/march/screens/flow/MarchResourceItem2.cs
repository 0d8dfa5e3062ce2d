namespace Highmarch.Client;

/// <summary>Troops or goods of which the player chooses some for his march. The record holds the choice.</summary>
public sealed partial class MarchResourceItem2 : ListItem
{
    /// <summary>The choice is made for now: the owner tells all rows how much room is left.</summary>
    public const string Chosen = "Slider_Up";
    /// <summary>The row's word to its screen that other heroes lead the march now.</summary>
    public const string Led = "march_heroes";

    public Label l_img = null!, l_name = null!, l_min = null!, l_max = null!;
    public Label? l_Line;
    public InputText input_number = null!;
    public Slider slider = null!;
    public Button btn_max = null!;

    private BarracksBase.TroopInfo? troopInfo;
    private ResourceVO? resourceVO;
    private CountField count = null!;

    public override void Init()
    {
        base.Init();
        l_min.txt = "0";
        l_Line?.setBackground("mail_Split-line", TextureType.DECORATION);
        btn_max.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture("icon_max", TextureType.BUTTON);
        btn_max.OnClick = () => count.Choose(count.Max);
        var style = input_number.mystyle;
        style.Normal.Background ??= TextureMgr.Instance.LoadTexture("type_box", TextureType.DECORATION);
        style.Active.Background ??= TextureMgr.Instance.LoadTexture("type_box2", TextureType.DECORATION);
        style.Border = new(10, 10, 10, 10);
        count = new(slider, input_number, hidesZero: true) { Changed = Take };
        InitHero();
    }

    private static MarchDataManager March => MarchDataManager.Instance;
    private long Owned => troopInfo?.owned ?? resourceVO?.owned ?? 0;
    private long Selected => troopInfo?.selectNum ?? resourceVO?.selectNum ?? 0;
    /// <summary>The most that one march could take of this, however much the city has.</summary>
    private long Most => troopInfo != null ? March.MAXSIZE : March.max_resource;

    public override void SetRowData(object? data)
    {
        (troopInfo, resourceVO, heroInfo) = (data as BarracksBase.TroopInfo, data as ResourceVO, data as HeroInfo);
        if (heroInfo != null) ShowHero(heroInfo);
        if (troopInfo == null && resourceVO == null) return;
        l_img.useTile = true;
        l_img.tile = TextureMgr.Instance.UnitSpt.GetTile(troopInfo?.troopTexturePath ?? "icon_rec" + resourceVO!.id);
        l_name.txt = troopInfo?.troopName ?? resourceVO!.name;
        ShowRange();
        // The march may take less by now than was chosen for it.
        if (count.Value != Selected) Take(count.Value);
        else handlerDelegate?.handleItemAction(Chosen, null);
    }

    /// <summary>Sets how many more of this the march has room for.</summary>
    public void SetRoom(long room)
    {
        if (heroInfo != null) return;
        if (count.Max != Math.Min(Most, Owned)) ShowRange();
        count.Limit = Math.Max(0, Selected + room);
    }

    /// <summary>Some have come home.</summary>
    protected override object?[] Now => [Owned];

    protected override void ShowNow()
    {
        ShowRange();
        handlerDelegate?.handleItemAction(Chosen, null);
    }

    private void ShowRange()
    {
        RefreshMaxLabel();
        count.Limit = long.MaxValue;
        count.Show(Math.Min(Most, Owned), Selected);
    }

    private void RefreshMaxLabel() => l_max.txt = Most < Owned ? $"{_Global.NumSimlify(Most)}/{_Global.NumSimlify(Owned)}" : _Global.NumSimlify(Owned);

    private void Take(long value)
    {
        if (troopInfo != null) troopInfo.selectNum = value;
        else if (resourceVO != null) resourceVO.selectNum = value;
        handlerDelegate?.handleItemAction(troopInfo != null ? Constant.Action.MARCH_TROOP_SELECT : Constant.Action.MARCH_RESOURCE_SELECT, (object?)troopInfo ?? resourceVO);
        handlerDelegate?.handleItemAction(Chosen, null);
    }

    public override void DrawItem()
    {
        if (heroInfo != null)
        {
            DrawHero(heroInfo);
            return;
        }
        l_img.Draw();
        l_name.Draw();
        input_number.Draw();
        slider.Draw();
        l_min.Draw();
        l_max.Draw();
        btn_max.Draw();
        l_Line?.Draw();
    }
}
