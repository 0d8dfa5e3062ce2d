/*
 * Builds the hero house, the outpost and the notice board, and keeps the outpost, the monster's
 * opening and the monthly card in step with the game. instantiateAvaOutPost stores the picture
 * whose children ChangeOutPostStatus switches when an event comes. FindOpenings must run once
 * slots 36 and 38 are filled, as ShowOpenings and the cart work on what it stored. A purchase
 * starts the cart in buyMonthCardOk, DriveCart moves it frame by frame, and moveFinished ends the
 * drive.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// The single things of a city, and those whose look follows the game's state.
public sealed partial class CityController
{
    /// <summary>
    /// Used both for the timer and for the cart's path, so that the two end together.
    /// </summary>
    private const float ArrivalSeconds = 5;
    private static readonly Vector3 CartFrom = new(6, 0, 6), CartTo = new(0, 0, 3);

    private SceneObject? avaOutPostClone, monsterOpenObj, monthlyCardObj, monthlyCardClaim;
    /// <summary>Whether the scene was built for the main city. Kept, since each frame asks.</summary>
    private bool inMainCity;
    /// <summary>The claim's sign waits while the cart is on its way.</summary>
    private bool hideMonthCardClaim = true;

    protected override SceneObject? instantiateHeroHouse() => Single(heroHouse, "HeroHouse", out _);

    protected override SceneObject? instantiateAvaOutPost() => Single(avaOutPost, "AvaOutPost", out avaOutPostClone);

    protected override SceneObject? instantiateNoticePad(SceneObject posSlot)
    {
        var board = OnMarker(posSlot, "NoticePad1", new(-8.7f, 1, 1));
        SceneSprites.New("decration", board).LocalPosition = new(-8.6f, 1, 1.64f);
        return board;
    }

    /// <summary>
    /// Returns the holder, to be placed on the slot, and hands out the picture inside it for later
    /// changes. Without a template both are null; without a picture the empty holder is still
    /// returned.
    /// </summary>
    private SceneObject? Single(SceneObject? template, string picture, out SceneObject? shown)
    {
        shown = null;
        if (Instance(template) is not { } holder) return null;
        shown = SceneSprites.Make(picture, "Building", holder, "building");
        if (shown != null) Colour(shown, "CityBuilding");
        TextureMgr.Instance.unloadUnusedAssets();
        return holder;
    }

    public void RegistEvents() => Game.Event?.RegisterHandler((int)EventId.AvaStatus, OnAvaStatusChanged);
    public void UnRegistEvents() => Game.Event?.UnregisterHandler((int)EventId.AvaStatus, OnAvaStatusChanged);

    private void OnAvaStatusChanged(object? sender, GameEventArgs e)
    {
        if (e is AvaStatusEventArgs told) ChangeOutPostStatus(told.Status);
    }

    /// <summary>The outpost prepares, fights or rests; in words too when the player can do something there.</summary>
    public void ChangeOutPostStatus(AvaEvent.AvaStatus status)
    {
        if (avaOutPostClone is not { Alive: true } post) return;
        // The range relies on the order of the enum's values, from Prepare to EndFrozen.
        var war = status is >= AvaEvent.AvaStatus.Prepare and <= AvaEvent.AvaStatus.EndFrozen;
        post.Child("1")?.Active = !war;
        post.Child("2")?.Active = war;
        var text = status switch
        {
            AvaEvent.AvaStatus.Frozen or AvaEvent.AvaStatus.Combat or AvaEvent.AvaStatus.EndFrozen => "AVA.outpost_Battle",
            AvaEvent.AvaStatus.Prepare => "AVA.Outpost_deploytroopstitle",
            _ => null,
        };
        post.Child("tips")?.Active = text != null;
        if (post.Child("tips/text")?.Get<Caption>() is not { } caption) return;
        if (text != null) caption.Text = Datas.getArString(text);
        // The back grows with the text, so this must follow the new caption: 18 characters give 18
        // / 9 * 1.5 + 0.2 = 3.2.
        if (post.Child("tips/tips_01") is { } back) back.LocalScale = back.LocalScale with { X = caption.Text.Length / 9f * 1.5f + 0.2f };
    }

    /// <summary>
    /// Outside the main city the monster's opening stays null and Show passes over it. The card is
    /// looked up in any city, because OpenMonthlyCard has to hide it elsewhere.
    /// </summary>
    private void FindOpenings()
    {
        inMainCity = GameMain.Instance.isMainCity();
        monsterOpenObj = inMainCity ? Standing(36)?.Child("36/open") : null;
        monthlyCardObj = Standing(38)?.Child("38");
        monthlyCardClaim = monthlyCardObj?.Child("MonthCard");
    }

    private void ShowOpenings()
    {
        Show(monsterOpenObj, MonsterController.Instance.IsMonsterOpen());
        OpenMonthlyCard();
        ShowWorldBossDecration();
    }

    /// <summary>
    /// Writes only on a change, so repeated calls don't switch an object that is already right.
    /// </summary>
    private static void Show(SceneObject? it, bool on)
    {
        if (it is { Alive: true } && it.Active != on) it.Active = on;
    }

    private void OpenMonthlyCard()
    {
        if (monthlyCardObj is not { Alive: true } || Payment.Instance.buyMonthlyCardOk) return;
        var has = inMainCity && GameMain.Instance.IsHaveMonthlyCard();
        Show(monthlyCardObj, has);
        // Without an isReceive entry the sign stays hidden. When there is no card the sign needs
        // no care, being a child of the hidden object.
        if (has) Show(monthlyCardClaim, hideMonthCardClaim && GameMain.Instance.GetMonthlyCard()?["isReceive"] is { } taken && !_Global.GetBoolean(taken));
    }

    private static void ShowWorldBossDecration()
    {
        // Can be repeated freely: the manager ignores a second sign for the same building and the
        // removal of an absent one.
        if (GameMain.Instance.IsHaveRealWorldBoss()) BuildingDecMgr.getInstance().addWorldBossDecration();
        else BuildingDecMgr.getInstance().delWorldBossDecration();
    }

    /// <summary>
    /// Callers use monthlyCardObj without a null check after this holds.
    /// </summary>
    private bool HasCart => inMainCity && GameMain.Instance.IsHaveMonthlyCard() && monthlyCardObj is { Alive: true };

    /// <summary>The cart with the card's gifts drives into the city.</summary>
    public void buyMonthCardOk()
    {
        if (!HasCart) return;
        _GlobalLog.Log("MonthCard   buyMonthCardOk()");
        hideMonthCardClaim = false;
        Show(monthlyCardClaim, false);
        Show(monthlyCardObj, true);
        var cart = monthlyCardObj!.Child("MonthCardChe");
        cart?.Child("macheyinying")?.Active = false;
        cart?.Send("PlayRun");
        // An earlier drive's timer would otherwise end this one too soon.
        Cancel(moveFinished);
        // Zero, unlike null, makes DriveCart move the cart.
        arriving = 0;
        After(ArrivalSeconds, moveFinished);
    }

    /// <summary>Seconds since the cart set out; it stands when there are none.</summary>
    private float? arriving;

    private void DriveCart()
    {
        if (arriving is not { } gone || monthlyCardObj is not { Alive: true } cart) return;
        arriving = gone += Stage.Current.Clock.Delta;
        // After 2.5 of the 5 seconds the cart is halfway, at (3, 0, 4.5). The cap keeps a late
        // frame from driving it past the end.
        cart.LocalPosition = Vector3.Lerp(CartFrom, CartTo, Math.Min(gone / ArrivalSeconds, 1));
    }

    private void moveFinished()
    {
        // Both fields are reset before the check, so the drive ends and the sign is freed even if
        // the card or its object is gone by now.
        arriving = null;
        hideMonthCardClaim = true;
        if (!HasCart) return;
        _GlobalLog.Log("MonthCard   moveFinished()");
        // Sets the exact end, as the timer may fire before a frame has brought the cart there.
        monthlyCardObj!.LocalPosition = CartTo;
        monthlyCardObj.Child("MonthCardChe")?.Send("PlayStand");
    }
}
