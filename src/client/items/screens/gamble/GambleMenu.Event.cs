/*
 * Adds the event's rewards, their tips and the living witch to the advanced game. ShowStart calls
 * ShowEvent and Invite whenever the start page is refreshed, so both begin by clearing what an
 * earlier call left. DrawItem then asks HasEvent and ShowsRewards what to draw. The rewards come
 * from seniorGambleInfor, and while that is null there is no event.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// On some days the great game holds rarer things: the witch comes alive and shows three of them.
public sealed partial class GambleMenu
{
    private const float Air = 15;
    private static readonly Color flashes = new(20 / 255f, 20 / 255f, 0, 0);

    public SimpleLabel activityCompose = null!;
    public Label activityDes = null!, clickIconDesc = null!;
    public ItemPic[] activityPics = [];
    public Button[] picButtons = [];
    public ItemPreviewTips previewTips = null!;
    public WizardEffect wizard = null!;

    private bool HasEvent => IsAdvanced && isUnlockAdvancedGame && seniorGambleInfor is { hasActivity: true };
    /// <summary>Whether the event's rewards are shown. A player who has not played yet is told the first round's price instead.</summary>
    private bool ShowsRewards => HasEvent && hasPlayedAdvanceGame && state == MenuState.Start;

    private void InitEvent()
    {
        clickIconDesc.txt = Datas.getArString("WizardMadness.Tip_TapIcon");
        foreach (var picture in activityPics) picture.Init();
        wizard.Init();
        titleTab!.SetNormalTxtColor();
        titleTab.SetOnNormalTxtColor();
        // A style of its own for each tab, so that one can be coloured alone. Init has to set
        // toolbarStrings first, as they give the number.
        titleTab.styles = [.. titleTab.toolbarStrings.Select(_ => titleTab.mystyle.Copy())];
    }

    /// <summary>The tab of the great game flashes until it was played for the first time.</summary>
    private void Invite()
    {
        // Stops the earlier flashing before the checks, so it also ends once the tab is open or
        // the game has been played.
        titleTab!.clearColorOperation();
        if (IsAdvanced || !isUnlockAdvancedGame || hasPlayedAdvanceGame) return;
        titleTab.setColorChangedValue(flashes, 5, 2, titleTab.mystyle.Normal.TextColor);
        titleTab.changeColorByIndex(Advanced);
    }

    private void ShowEvent()
    {
        previewTips.Close();
        activityDes.txt = Datas.getArString(seniorGambleInfor?.description ?? "");
        // Cut to the number of pictures there are; without a setting it is empty, and the loop
        // hides them all.
        int[] rewards = [.. (seniorGambleInfor?.rewardsArr ?? []).Take(activityPics.Length)];
        // Needs at least one picture, whose width holds for the whole row.
        var (wide, place) = (activityPics[0].rect.Width, activityCompose.rect);
        for (var i = 0; i < activityPics.Length; i++)
        {
            var isShown = i < rewards.Length;
            activityPics[i].SetVisible(isShown);
            picButtons[i].SetVisible(isShown);
            if (!isShown) continue;
            var item = rewards[i];
            activityPics[i].SetId(item);
            activityPics[i].SetSize(
                place.X + (place.Width - wide * rewards.Length - Air * (rewards.Length - 1)) / 2 + (wide + Air) * i,
                activityPics[i].rect.Y, wide, activityPics[i].rect.Height);
            picButtons[i].rect = activityPics[i].rect;
            // Rect and item are locals of this pass, so each button keeps its own for the tap.
            var over = picButtons[i].rect;
            picButtons[i].OnClick = () => ShowTips(over, item);
        }
    }

    private void ShowTips(RectF over, int item)
    {
        const float Above = 30, Arrow = 16;
        previewTips.SetItemData(item);
        // Centred on a width of 640 and 30 above the picture: for a picture at Y 500, a tip 200
        // high stands from 270 to 470.
        previewTips.rect = previewTips.rect with { X = (640 - previewTips.rect.Width) / 2, Y = over.Y - previewTips.rect.Height - Above };
        // Starts 5 above the tip's lower edge, so the two overlap without a gap.
        previewTips.arrowRect = previewTips.arrowRect with { X = over.X + Arrow, Y = over.Y - Above - 5 };
        previewTips.visible = true;
    }

    private void DrawRewards()
    {
        activityCompose.Draw();
        activityDes.Draw();
        clickIconDesc.Draw();
        foreach (var picture in activityPics) picture.Draw();
        // The buttons have the same rects as the pictures and come after them; the tip comes last,
        // over both.
        foreach (var button in picButtons) button.Draw();
        previewTips.Draw();
    }

    /// <summary>Her picture is made for a whole page; here she has a small place.</summary>
    private void DrawWizard()
    {
        const float Small = 0.34f;
        var (gui, place, body) = (Gui.Current, chaIcon.rect, wizard.wizard!.rect);
        var (matrix, corner) = (gui.Matrix, gui.ToCanvas(Vector2.Zero));
        // Brings the middle of her lower edge onto that of the place. If hers is (320, 900), it
        // shrinks to (108.8, 306); for a place at (150, 400) the shift is (41.2, 94).
        var to = new Vector2(place.Center.X, place.Bottom) - Small * new Vector2(body.Center.X, body.Bottom);
        // The leftmost matrix acts first. Scaling works from the canvas origin and would pull the
        // group's corner along, so corner * (1 - Small) puts that back.
        gui.Matrix = Matrix3x2.CreateScale(Small) * Matrix3x2.CreateTranslation(corner * (1 - Small) + to) * matrix;
        wizard.Draw();
        // Restored so that what is drawn after her keeps its size and place.
        gui.Matrix = matrix;
    }
}
