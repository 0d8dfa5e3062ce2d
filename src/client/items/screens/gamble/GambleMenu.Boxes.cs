/*
 * Takes a round from the tap to the prize and draws the menu in each state. Offer unlocks the
 * boxes, ChooseBox sends the request, and its reply books tokens and prizes before anything is
 * shown. A single prize goes through Win and DrawWin; nine go to GambleChestPopMenu, which calls
 * Begin when it closes. The round counter ties a reply to the boxes it was asked for.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// The nine boxes: one is tapped, the server answers, and what was in it comes forward.
public sealed partial class GambleMenu
{
    private const float Rest = 0.33f, Move = 0.33f;
    private const DailyQuestType GambleQuest = (DailyQuestType)6;

    public Button[] btnBoxes = [];
    public ItemPic[] picGifts = [];
    public Label labelMask = null!, labelBoxlight = null!, wonBack = null!, giftName = null!, explanationForGift = null!;
    /// <summary>Where the won item comes to stand.</summary>
    public Label wonPlace = null!;

    private bool g_hasChooseBox, isFreeGame;
    /// <summary>The box that the player has tapped; -1 for none.</summary>
    private int chosen = -1;
    /// <summary>Counts up whenever the boxes close: what is told of an earlier round changes no later one.</summary>
    private int round;
    private double wonAt;
    private RectF[] giftPlaces = [];

    private void InitBoxes()
    {
        labelMask.setBackground("black_Translucent", TextureType.DECORATION);
        labelBoxlight.setBackground("payment_light", TextureType.DECORATION);
        // Kept from the first Init, because DrawWin moves and resizes the won picture.
        if (giftPlaces.Length == 0) giftPlaces = [.. picGifts.Select(gift => gift.rect)];
        for (var i = 0; i < btnBoxes.Length; i++)
        {
            // A copy for each handler: the loop variable is shared, and every tap would otherwise
            // report its last value.
            var box = i;
            btnBoxes[i].OnClick = () => ChooseBox(box);
            picGifts[i].Init();
        }
    }

    private void CloseBoxes()
    {
        (g_hasChooseBox, chosen) = (false, -1);
        // If a tap noted round 4 and the player changes the tab, Begin makes it 5, and the late
        // reply shows nothing.
        round++;
        Show("gamble_box", false);
        // Puts the picture that DrawWin brought forward back in its box.
        for (var i = 0; i < giftPlaces.Length; i++) picGifts[i].SetSize(giftPlaces[i].X, giftPlaces[i].Y, giftPlaces[i].Width, giftPlaces[i].Height);
    }

    private void Show(string picture, bool canTap)
    {
        foreach (var box in btnBoxes)
        {
            // Both looks get the same picture, so a box does not change while it is pressed.
            box.mystyle.Normal.Background = box.mystyle.Active.Background = TextureMgr.Instance.LoadTexture(picture, TextureType.BUTTON);
            box.SetDisabled(!canTap);
        }
    }

    /// <summary>Lets the player tap a box.</summary>
    /// <param name="free">He has chosen the free game: where it is gone by the time he taps, he pays for no other.</param>
    private void Offer(MenuState kind, bool free = false)
    {
        (state, isFreeGame) = (kind, free);
        g_hasChooseBox = false;
        costStatus.txt = Datas.getArString("fortuna_gamble.PlayDescription");
        labelDescription.txt = "";
        Show(kind == MenuState.NinePlay ? "gamble_box1" : "gamble_box", true);
    }

    /// <summary>Opens the tapped box. There is one request for each round, however often the player taps.</summary>
    private void ChooseBox(int box)
    {
        // Refuses a second tap in a round, and taps in the states where no box is on offer.
        if (g_hasChooseBox || state is not (MenuState.Play or MenuState.NinePlay)) return;
        (g_hasChooseBox, chosen) = (true, box);
        var played = round;
        foreach (var other in btnBoxes) other.SetDisabled(true);
        // Fixed before the request goes out: tab, state and free games may be different when the
        // reply arrives, but this round must be booked as it was played.
        var (isNine, advanced, price, free) = (state == MenuState.NinePlay, IsAdvanced, state == MenuState.NinePlay ? NinePrice : SinglePrice, !IsAdvanced && FreePlays > 0);
        object?[] order = [advanced ? 1 : 0, isNine ? 1 : 0, seniorGambleInfor?.needToken ?? 1, isFreeGame ? 1 : 0];
        VeskNet.reqChooseMmbCard(order, reply => MystryChest.Instance.AddLoadMystryChestCallback(() =>
        {
            DailyQuestManager.Instance.CheckQuestProgress(GambleQuest, null);
            // Booking comes before the check for a closed menu or a new round, since the prizes
            // are the player's even when he no longer sees them.
            Pay(reply, price, free, advanced && !isNine);
            // Nine games answer with a list, taken as empty if missing; one game answers with a
            // single id, which Win gets as prizes[0].
            int[] prizes = isNine ? [.. (reply["prizes"] ?? []).Select(prize => _Global.INT32(prize.Value))] : [_Global.INT32(reply["prize"])];
            foreach (var prize in prizes) MyItems.Instance.AddItem(prize);
            // He may have gone, or turned to the other game.
            if (MenuMgr.Instance.getMenu(nameof(GambleMenu)) is not GambleMenu { Alive: true } menu || menu != this || round != played) return;
            SoundMgr.Instance.PlayEffect("rare_drop", TextureType.AUDIO);
            if (isNine) MenuMgr.Instance.PushMenu(nameof(GambleChestPopMenu), new GambleParam(btnBoxes[box].rect, prizes, Begin), "trans_immediate");
            else Win(prizes[0], [.. _Global.GetObjectValues(reply["boxes"]).Select(item => _Global.INT32(item))]);
        }), _ => TellFailure());
    }

    private static void Pay(HashObject reply, int price, bool free, bool isFirstAdvanced)
    {
        // Stored before the next line, because FreePlays reads the seed. A reply without the entry
        // leaves the old number.
        if (reply["hasFreePlay"] is { } left) Seed["hasFreePlay"] = left;
        MenuMgr.Instance.mainChrom?.UpdateGambleInfo(FreePlays);
        if (!free) MyItems.Instance.subtractItem(Gamble.IID, price);
        // Ends the first-game price of one token. A round of nine does not come here with the flag
        // set, so it leaves that price standing.
        if (isFirstAdvanced && !hasPlayedAdvanceGame) Seed["hasAdvanced"] = new(1);
    }

    /// <summary>All boxes open; the other eight show what the player has missed.</summary>
    private void Win(int prize, IEnumerable<int> boxes)
    {
        (state, wonAt) = (MenuState.Gift, Stage.Current.Clock.Now);
        Show("gamble_box_open", false);
        // Drops every copy of the prize, not just one. If the nine hold it twice, seven others
        // remain for eight pictures, and the last of those shows the prize again.
        var others = new Queue<int>(boxes.Where(item => item != prize));
        // The test for the chosen box comes first, so that no other item is taken from the queue
        // for it.
        for (var i = 0; i < picGifts.Length; i++) picGifts[i].SetId(i == chosen || !others.TryDequeue(out var item) ? prize : item);
        costStatus.txt = Datas.getArString("fortuna_gamble.win_youWon");
        giftName.txt = MyItems.GetRowName(prize);
        explanationForGift.txt = MyItems.GetItemDesc(prize);
    }

    public override void DrawItem()
    {
        chatBg.Draw();
        if (HasEvent) DrawWizard();
        else chaIcon.Draw();
        if (!isUnlockAdvancedGame) lockLabel.Draw();
        // A locked advanced game ends here: neither boxes nor buttons are drawn.
        if (IsAdvanced && !isUnlockAdvancedGame)
        {
            lockDescription.Draw();
            return;
        }
        costStatus.Draw();
        labelDescription.Draw();
        foreach (var box in btnBoxes)
            if (!ShowsRewards || box.rect.Bottom <= activityCompose.rect.Y) box.Draw();
        if (state == MenuState.Start)
        {
            foreach (var part in (ReadOnlySpan<UIObject>)[btnFreeToken, btnPlay, btnNinePlay, btnBuyAndPlay, btnNineBuyAndPlay, picGems1, useGems1, picGems2, useGems2])
                part.Draw();
            if (ShowsRewards) DrawRewards();
        }
        else if (state == MenuState.Gift) DrawWin();
    }

    private void DrawWin()
    {
        // Drawn before the mask, which then darkens them while the won picture, drawn later, stays
        // bright.
        for (var i = 0; i < picGifts.Length; i++)
            if (i != chosen) picGifts[i].Draw();
        // Rests for 0.33 seconds, then moves for 0.33: 0.495 seconds after the win the way is 0.5.
        var way = (float)Math.Clamp((Stage.Current.Clock.Now - wonAt - Rest) / Move, 0, 1);
        if (way > 0) labelMask.Draw();
        // chosen is a valid index here: Win follows a tap, and Begin leaves the Gift state before
        // CloseBoxes sets -1.
        var (from, to) = (giftPlaces[chosen], wonPlace.rect);
        var corner = Vector2.Lerp(from.Position, to.Position, way);
        var size = from.Width + (to.Width - from.Width) * way;
        // Twice the picture's size around the same centre: a picture of 100 at X 200 gets a light
        // of 200 at X 150.
        labelBoxlight.rect = new(corner.X - size / 2, corner.Y - size / 2, size * 2, size * 2);
        labelBoxlight.Draw();
        picGifts[chosen].SetSize(corner.X, corner.Y, size, size);
        picGifts[chosen].Draw();
        if (way < 1) return;
        costStatus.txt = Datas.getArString("fortuna_gamble.WonDesc");
        wonBack.Draw();
        giftName.Draw();
        explanationForGift.Draw();
        btnOK.Draw();
    }
}
