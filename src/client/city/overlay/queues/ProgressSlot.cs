/*
 * Binds a row to one QueueItem and keeps its bar, words, pictures and buttons in step with it.
 * Init comes first and lays everything out; then ProgressList calls UpdateData each frame to work
 * out timeRemaining, which Draw hands to the bar. The row holds the job itself, so new times
 * written into it show without another Init. Memories of what was last shown spare making texts
 * and textures anew in each frame, and Init clears them because ProgressRows uses rows again.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A running job: how far it is, how long it has to go, and what can be done about it.</summary>
public sealed partial class ProgressSlot : ListItem
{
    private const int STAR_WIDTH = 25, STAR_OFFSET = 14;
    private const string Green = "button_speed up_green_normal", GreenDown = "button_speed up_green_down";
    private const string Brown = "button_speed_up_Brown_normal", BrownDown = "button_speed_up_Brown_down";

    /// <summary>
    /// These must be filled in before Init, which uses them unguarded; only btnExtra may be
    /// missing.
    /// </summary>
    public ProgressBar progressBar = null!;
    public Button? btnExtra;
    public Label l_star1 = null!, l_star2 = null!, l_star3 = null!;
    public Label l_buff1 = null!, l_buff2 = null!, l_buff3 = null!, l_buff4 = null!;
    public Label l_ratio = null!;

    private QueueItem? element;
    /// <summary>
    /// buttonPicture and extraText hold what the buttons were last dressed for, so that Face and
    /// ShowExtra load textures only on a change.
    /// </summary>
    private string buildingName = "", buttonPicture = "", extraText = "";
    private int level, timeRemaining, reqCount;
    private float timmer = 2;

    private bool IsMarchRow => element?.classType == QueueType.MarchQueue;
    /// <summary>
    /// Made at first use, as the labels are still null while the row is constructed.
    /// </summary>
    private Label[] Stars => stars ??= [l_star1, l_star2, l_star3];
    private Label[] Boosts => boosts ??= [l_buff1, l_buff2, l_buff3, l_buff4];
    private Label[]? stars, boosts;

    /// <summary>Binds the row to a job; a row that is used again too.</summary>
    public void Init(QueueItem item)
    {
        (element, buildingName, level) = (item, item.itemName, item.level);
        btnSelect!.OnClickWithParam = buttonHandler;
        btnSelect.txt = Datas.getArString("Common.Speedup");
        buttonPicture = extraText = "";
        Face(Green, GreenDown, TextureType.DECORATION);
        btnExtra?.OnClickWithParam = extraButtonHandler;
        foreach (var star in Stars)
        {
            star.setBackground("icon_quest_recommend", TextureType.ICON);
            star.SetVisible(false);
        }
        l_ratio.SetVisible(false);
        foreach (var boost in Boosts)
        {
            boost.useTile = true;
            boost.SetVisible(false);
            boost.rect = new(0, 0, rect.Height, rect.Height);
        }
        if (item.btnStr != "") btnSelect.txt = item.btnStr;
        ShowExtra();
        // Has to run before the title and the boosts are written, since they are placed by these
        // rectangles. It also puts back the title's X, which WriteBuilding moves to make room for
        // stars.
        Place();
        progressBar.Init(item, 0, item.endTime - item.startTime);
        // The full duration stands in until the first UpdateData puts the time that is left.
        timeRemaining = (int)(item.endTime - item.startTime);
        // Both memories compare values and not jobs: uncleared, a new job with the same time and
        // title would keep the words of the old one.
        written = default;
        boosted = (null, 0, 0);
        priv_updateTitleText();
        updateBuffIcons();
    }

    /// <summary>Whether the row shows at a point of its list.</summary>
    internal bool Covers(Vector2 point) =>
        rect.Contains(point) && (btnExtra?.isVisible() == true || point.X >= rect.X + progressBar.rect.X);

    private void Place()
    {
        var large = _Global.IsLargeResolution();
        var marches = element!.classType is QueueType.MarchQueue or QueueType.ScoutQueue;
        // Marches and scouts get a wider row, with a square at the left for the extra button. On a
        // large screen a march row is 933 wide: the button begins at 763, the bar at 68 with a
        // width of 695.
        var (extra, width) = large ? (68, marches ? 933 : 865) : (57, marches ? 545 : 490);
        btnSelect!.SetFont(large ? FontSize.Font_32 : FontSize.Font_20);
        title!.SetFont(large ? FontSize.Font_32 : FontSize.Font_18);
        rect.Width = width;
        rect.Height = extra;
        btnExtra?.rect = btnExtra.rect with { Width = extra, Height = extra };
        btnSelect.rect = new(width - (large ? 170 : 110), btnSelect.rect.Y, large ? 170 : 110, extra);
        var left = marches ? extra : 0;
        progressBar.rect = progressBar.rect with { X = left, Width = width - btnSelect.rect.Width - left, Height = extra };
        title.rect = title.rect with { X = left + 6, Width = large ? 510 : 380, Height = extra };
        l_ratio.rect = l_ratio.rect with { Y = title.rect.Y, Height = extra };
    }

    public override void UpdateData()
    {
        if (element == null) return;
        btnSelect!.SetVisible(element.showSpeedUp);
        btnSelect.IsAbout(element.btnAction);
        btnExtra?.SetVisible(element.showExtraButton);
        // Who stays somewhere has nothing before him: his bar is full, however short his way was.
        timeRemaining = element is MarchVO { marchStatus: Constant.MarchStatus.DEFENDING, Gathers: false } ? 0 : (int)element.timeRemaining;
        // Comes after timeRemaining is set and before the title is written, because it replaces
        // that number and sets the showTime that the title reads.
        WatchGathering();
        priv_updateTitleText();
        updateBuffIcons();
        DressButton();
        ShowExtra();
        // With the button shown the bar reaches 2 under its edge, otherwise to the row's end: 697
        // or 865 for a large march row.
        progressBar.rect.Width = (btnSelect.isVisible() ? btnSelect.rect.X + 2 : rect.Width) - progressBar.rect.X;
    }

    /// <summary>Shows how long gatherers need yet, by the time at their tile.</summary>
    private void WatchGathering()
    {
        if (!IsMarchRow || element is not MarchVO { Gathers: true, marchStatus: 2 or 5 } march) return;
        timeRemaining = (int)(march.destinationUnixTime - GameMain.unixtime);
        march.showTime = timeRemaining >= 1;
        // A march from 1000 to 1600 shows, at 1450, 150 left out of 600. Below one second the
        // maximum becomes 100 and the time 0, whatever the length of the way.
        progressBar.SetMaxValue(march.showTime ? march.destinationUnixTime - march.marchUnixTime : 100);
        if (march.showTime) return;
        timeRemaining = 0;
        chenckUpdateRoziriState();
    }

    /// <summary>The server knows more than the device once the gatherers have arrived: it is asked up to four times.</summary>
    private void chenckUpdateRoziriState()
    {
        // timmer starts at 2, so the first call passes at once; later ones wait until the frame
        // times add up to 2 again. The counts 0 to 3 pass, which makes four requests.
        if (reqCount > 3 || (timmer += Stage.Current.Clock.Delta) < 2) return;
        timmer = 0;
        reqCount++;
        GameMain.Instance.dealyCallUpdateSeed(1);
    }

    private void DressButton()
    {
        var text = element!.btnStr;
        if (text == "") return;
        var wild = element.classType == QueueType.WildernessQueue;
        // The texts are compared in the player's language, so btnStr must come from the same
        // entries. A march is brown with any text but the operate one, a wilderness job goes by
        // its text, and other jobs keep their colour unless they say operate.
        if (text == Datas.getArString("Newresource.march_button_operate") || wild && text == Datas.getArString("Common.Speedup")) Face(Green, GreenDown, TextureType.DECORATION);
        else if (IsMarchRow || wild && text == Datas.getArString("Common.ManageButton")) Face(Brown, BrownDown, TextureType.BUTTON);
        btnSelect!.txt = text;
    }

    private void Face(string normal, string active, string type)
    {
        if (buttonPicture == normal) return;
        buttonPicture = normal;
        btnSelect!.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture(normal, type);
        btnSelect.mystyle.Active.Background = TextureMgr.Instance.LoadTexture(active, type);
    }

    private void ShowExtra()
    {
        if (btnExtra == null || element is not { extraBtnStr: not "" and var text } || text == extraText) return;
        extraText = text;
        btnExtra.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture(text == Datas.getArString("Common.Stop") ? "March_Stop" : "March_Survey", TextureType.BUTTON);
        // The pressed picture is the same for stop and survey, so it is loaded only where none is
        // set.
        btnExtra.mystyle.Active.Background ??= TextureMgr.Instance.LoadTexture("March_down", TextureType.BUTTON);
    }

    /// <summary>
    /// A row without a job counts as ended, so the list drops it at its next UpdateData.
    /// </summary>
    public override bool willBeRemoved() => element?.willBeRemoveFromBar ?? true;

    public void changeBackground(ITexture? texture)
    {
        if (texture != null) progressBar.thumb.mystyle.Normal.Background = texture;
    }

    public QueueItem? getElement() => element;
    /// <summary>
    /// After this ProgressRows.Find no longer meets the job through this row; the look stays until
    /// Init binds another.
    /// </summary>
    public void clearElement() => element = null;

    public override void Draw()
    {
        // Leaves before the group is opened, so that BeginGroup and EndGroup stay paired.
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        progressBar.SetRemainingValue(timeRemaining);
        progressBar.Draw();
        l_buff1.Draw();
        l_buff2.Draw();
        l_buff3.Draw();
        l_buff4.Draw();
        title?.Draw();
        btnSelect?.Draw();
        btnExtra?.Draw();
        // Drawn after the title, since it lies over the blanks that WriteTraining leaves there.
        l_ratio.Draw();
        l_star1.Draw();
        l_star2.Draw();
        l_star3.Draw();
        Gui.Current.EndGroup();
    }
}
