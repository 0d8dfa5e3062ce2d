using static Highmarch.Client.Constant;

namespace Highmarch.Client;

/// <summary>The base of the screens on which a march is put together. They lie one above the other, and all close when it leaves.</summary>
public abstract class MarchStep : PopMenu
{
    protected const string Boosts = "MarchBoostComplex", Zoom = "trans_zoomComp";

    public Label texture_line = null!;

    protected static MarchDataManager March => MarchDataManager.Instance;

    public override void Init()
    {
        base.Init();
        texture_line.setBackground("between line", TextureType.DECORATION);
    }

    protected virtual bool EndsWith(string? news) => news is Constant.Notice.SEND_MARCH or Constant.Notice.PVE_MARCH_BEGIN;

    public override void handleNotification(string? type, object? body)
    {
        if (EndsWith(type)) MenuMgr.Instance.PopMenu(menuName);
    }

    protected static void Open(string menu, object? param = null) => MenuMgr.Instance.PushMenu(menu, param, Zoom);

    /// <summary>Boosts are a choice: without their screen the march leaves at once.</summary>
    protected static void ToBoosts()
    {
        if (MenuMgr.Instance.Knows(Boosts)) Open(Boosts, new HashObject { { "type", March.march_type is AvaMarchType.ATTACK or AvaMarchType.REINFORCE or AvaMarchType.RALLYATTACK or AvaMarchType.RALLYREINFORCE ? 1 : 0 } });
        else March.SendMarch();
    }

    protected static void Refuse(string key) => ErrorMgr.Instance.PushError("", Datas.getArString(key));

    public override void DrawItem() => texture_line.Draw();
}
