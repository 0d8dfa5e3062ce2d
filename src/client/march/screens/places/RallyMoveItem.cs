using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>A march of the city: who leads it, where it goes, and how long it still takes.</summary>
public sealed class RallyMoveItem : FullClickItem
{
    /// <summary>The row's word to its list that the player wants to know more of the march.</summary>
    public const string Next = "RALLY_ITEM_NEXT";

    public Label l_img = null!, l_action = null!, l_status = null!, l_corxy = null!;
    public Button btn_view = null!;

    private MarchVO? rmVO;
    private (int Status, long Left) shown;

    public override void Init()
    {
        base.Init();
        btn_view.txt = Datas.getArString("Common.Details");
        btn_view.OnClick = btnDefault.OnClick = () => handlerDelegate?.handleItemAction(Next, rmVO);
    }

    public override void SetRowData(object? data)
    {
        if (data is not MarchVO march) return;
        (rmVO, shown) = (march, (-1, -1));
        Portrait(l_img, march.marchType, march.knightName, GameMain.Instance.getCurCityOrder());
        l_action.txt = TypeOf(march.marchType);
        l_corxy.txt = march.toXCoord < 0 || march.toYCoord < 0 ? "" : $"({march.toXCoord},{march.toYCoord})";
        ShowStatus();
    }

    /// <summary>Shows the knight who leads the march, or a picture for marches without one, such as those with goods.</summary>
    internal static void Portrait(Label picture, int type, string knight, int order)
    {
        var textures = TextureMgr.Instance;
        picture.useTile = true;
        picture.tile = type is MarchType.TRANSPORT or MarchType.REASSIGN || knight == ""
            ? textures.ElseIconSpt.GetTile("icon_transport") : textures.GeneralSpt.GetTile(General.Instance.getGeneralTextureName(knight, order));
    }

    /// <summary>How a march's type is called, also where the common texts have no name for it.</summary>
    internal static string TypeOf(int type) => type switch
    {
        MarchType.AVA_SENDTROOP => Datas.getArString("March.InWar"),
        MarchType.JION_RALLY_ATTACK => Datas.getArString("WarHall.Rallying"),
        _ => March.getMarchTypeString(type),
    };

    internal static string StatusOf(int type, int status) => (type, status) switch
    {
        (MarchType.SURVEY, MarchStatus.OUTBOUND) => Datas.getArString("Common.Surveying"),
        (MarchType.COLLECT, MarchStatus.DEFENDING) => Datas.getArString("Newresource.march_gathering_Nolevel"),
        (MarchType.COLLECT_RESOURCE, MarchStatus.DEFENDING) => Datas.getArString("Newresource.march_gathering_Nolevel1"),
        _ => March.getMarchStatusString(status),
    };

    // PERF: the text is made when the second changes, not in each frame.
    private void ShowStatus()
    {
        if (rmVO is not { } march) return;
        var left = march.marchStatus is MarchStatus.DEFENDING or MarchStatus.WAITING_FOR_REPORT ? 0 : march.timeRemaining;
        if ((march.marchStatus, left) == shown) return;
        shown = (march.marchStatus, left);
        var status = StatusOf(march.marchType, march.marchStatus);
        l_status.txt = left > 0 ? $"{status} ({_Global.timeFormatStr(left)})" : status;
    }

    public override void Update()
    {
        base.Update();
        // News of a march put another record in its place.
        if (rmVO is { } old && March.Instance.getMarchWithCityId(old.marchId, old.cityId) is { } now && now != old) SetRowData(now);
        ShowStatus();
    }

    public override void DrawItem()
    {
        base.DrawItem();
        l_img.Draw();
        l_action.Draw();
        l_corxy.Draw();
        l_status.Draw();
        btn_view.Draw();
        line.Draw();
    }
}
