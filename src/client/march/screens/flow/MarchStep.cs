using Highmarch.Engine;
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>The base of the screens on which a march is put together. They lie one above the other, and all close when it leaves.</summary>
public abstract class MarchStep : PopMenu
{
    protected const string Boosts = "MarchBoostComplex", Zoom = "trans_zoomComp";

    public Label texture_line = null!;
    /// <summary>Whether the step is a page of <see cref="MarchMenu"/>, which has frame, title and button for all its pages.</summary>
    public bool isPage;

    protected static MarchDataManager March => MarchDataManager.Instance;

    public override void Init()
    {
        base.Init();
        texture_line.setBackground("between line", TextureType.DECORATION);
    }

    private MarchStart? march;

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        march = March.cachedData;
    }

    public override void Update()
    {
        base.Update();
        if (!isPage && !March.Is(march)) close();
    }

    protected virtual bool EndsWith(string? news) => news is Constant.Notice.SEND_MARCH or Constant.Notice.PVE_MARCH_BEGIN;

    public override void handleNotification(string? type, object? body)
    {
        if (EndsWith(type)) MenuMgr.Instance.PopMenu(menuName);
    }

    protected static void Open(string menu, object? param = null) => MenuMgr.Instance.PushMenu(menu, param, Zoom);

    /// <summary>In the war it is asked first how long a rally waits; then the march is put together.</summary>
    protected void AskRallyTime()
    {
        MenuMgr.Instance.PopMenu(menuName);
        Open("AvaRallyAttackTimeSettings", new MarchStart((March.tx, March.ty), AvaMarchType.RALLYATTACK));
    }

    protected static void ToBoosts() =>
        Open(Boosts,
            new HashObject { { "type", March.march_type is AvaMarchType.ATTACK or AvaMarchType.REINFORCE or AvaMarchType.RALLYATTACK or AvaMarchType.RALLYREINFORCE ? 1 : 0 } });

    protected static void Refuse(string key) => ErrorMgr.Instance.PushError("", Datas.getArString(key));

    /// <summary>Opens the pop-up with the items that let more troops go.</summary>
    protected static void OnAddMarchSize()
    {
        if (March.march_type != MarchType.REASSIGN) Open("AddMarchSizePopup", AddMarchSizeData.getInstance().BuffItemList);
        else Open("AddMrachMaxMenu", new AddMrachMaxMenu.Argument(March.GetTroopLimitTotalCount(), March.extraMarchCount, March.select_troops, MarchesText));
    }

    /// <summary>A hero who sleeps can be woken sooner.</summary>
    protected static void WakeHero(object? hero)
    {
        if (HeroManager.Instance.GetNewHeroSpeedUpData(hero as HeroInfo) is { } sleep) Open("SpeedUpMenu", sleep);
    }

    /// <summary>How many are chosen of those who may go; what items add is green.</summary>
    protected static string TroopsText =>
        Share(March.select_troops, March.GetTroopLimitTotalCount()) + (March.extraMarchCount == 0 ? "" : $"+<color=#00ff00>{_Global.NumSimlify(March.extraMarchCount)}</color>");
    protected static string MarchesText => $"{March.resignSelectMarchCount}/{March.VisibleMarchCount}";
    protected static string GoodsText => Share(March.select_resources, March.max_resource);
    /// <summary>How much of what lies at the target the chosen troops can gather.</summary>
    protected static string GatheredText => Share(March.carmotload_resource, March.LiesThere);

    private static string Share(long part, long whole) => $"{_Global.NumSimlify(part)}/{_Global.NumSimlify(whole)}";

    public override void Draw()
    {
        if (!isPage) base.Draw();
        else if (visible)
        {
            Gui.Current.BeginGroup(rect);
            DrawPage();
            Gui.Current.EndGroup();
        }
    }

    public override void DrawItem()
    {
        texture_line.Draw();
        DrawPage();
    }

    /// <summary>Draws what the step shows, without any frame.</summary>
    protected virtual void DrawPage() { }
}
