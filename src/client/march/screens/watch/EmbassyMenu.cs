/*
 * Shows the embassy's second tab: the allies encamped in the city, or a line that tells why there
 * are none. OnPush and ShowNow both read the allies from Embassy and pass them to Show, which sets
 * the list, the line and the button together. DrawPage then draws either the list or the line and
 * button.
 */
namespace Highmarch.Client;

/// <summary>The embassy: the building, and the allies whose troops stay in the city.</summary>
public sealed class EmbassyMenu : BuildingMenu
{
    public ScrollList troopList = null!;
    public AllianceTroopItem troopItem = null!;
    public Label allianceStatusLabel = null!, seperateLine = null!;
    public Button viewAllianceBtn = null!;

    /// <summary>
    /// Null means that the player is in no alliance, an empty list that no ally camps here. The
    /// text and the button depend on the difference.
    /// </summary>
    private List<Embassy.EncampedAlliesInfo>? troopData;

    public override void Init()
    {
        base.Init();
        toolBar.ToMainTabTexture();
        toolBar.toolbarStrings = [Datas.getArString("Common.Details"), Datas.getArString("Embassy.EncampedAllies")];
        troopList.Init(troopItem);
        seperateLine.setBackground("between line", TextureType.DECORATION);
        viewAllianceBtn.txt = Datas.getArString("Embassy.ViewAlliance");
        viewAllianceBtn.OnClick = () =>
        {
            // Closes the embassy first, so that the alliance menu isn't opened on top of it.
            close();
            MenuMgr.Instance.PushMenu("AllianceMenu", -1);
        };
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        Show(Embassy.Instance.encampedAllies());
        troopList.ResetPos();
    }

    private void Show(List<Embassy.EncampedAlliesInfo>? allies)
    {
        troopData = allies;
        allianceStatusLabel.txt = Datas.getArString(troopData == null ? "Embassy.NotInAlliance" : "Embassy.NoAlliesCamp");
        viewAllianceBtn.SetVisible(troopData == null);
        troopList.SetData(troopData ?? []);
    }

    protected override void UpdatePage() => troopList.Update();

    /// <summary>Guests come and go.</summary>
    protected override object?[] Now => Embassy.Instance.encampedAllies() is { } allies ? [true, .. allies] : [];

    /// <summary>
    /// Unlike OnPush it leaves the list scrolled where it is. Now gives [] without an alliance and
    /// [true] without guests, so a change between the two can be told.
    /// </summary>
    protected override void ShowNow() => Show(Embassy.Instance.encampedAllies());

    protected override void DrawPage()
    {
        if (troopData is { Count: > 0 })
        {
            seperateLine.Draw();
            troopList.Draw();
            return;
        }
        allianceStatusLabel.Draw();
        viewAllianceBtn.Draw();
    }

    public override void OnPopOver()
    {
        troopList.Clear();
        base.OnPopOver();
    }
}
