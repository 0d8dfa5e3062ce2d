/*
 * Shows a won prize in front of a turning light and reports back when the player has seen it.
 * OnPush takes a WheelGameParam and fills the labels, the picture and the light from it. The
 * confirm button and the back key both end in OnOKClick, which closes the page and hands the
 * prize's place to the callback.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>One prize of the wheel, large and shining, before the darkened screen.</summary>
public sealed class WheelGameChestPopMenu : PopMenu
{
    public enum Kind { Key, Common, Grand }

    /// <param name="Id">The item.</param>
    /// <param name="CallBack">Told where the prize stood, when the player has seen it.</param>
    public sealed record WheelGameParam(int Id, Kind Kind, Action<RectF> CallBack);

    private const float Glow = 50;

    public Label description1 = null!, description2 = null!, chestName = null!, back = null!;
    public ItemPic chest = null!;
    public Button confirm = null!;
    public FlashLabel backlight = null!;

    /// <summary>
    /// Holds the prize until it is confirmed; null means that there is nobody to tell.
    /// </summary>
    private WheelGameParam? shown;

    /// <summary>Where the prize stands on the canvas.</summary>
    public RectF TargetRect => new(chest.rect.X + rect.X, chest.rect.Y + rect.Y, chest.rect.Width, chest.rect.Height);

    public override void Init()
    {
        base.Init();
        LockRadio = false;
        chest.Init();
        confirm.BeOnlyAnswer();
        confirm.OnClick = OnOKClick;
        backlight.Init();
        backlight.setBackground("payment_light", TextureType.DECORATION);
        backlight.IsLoop = true;
        backlight.Begin(0.4f, 1, 1);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        shown = param as WheelGameParam;
        // Without a proper param the page still opens with its former content, and confirming just
        // closes it.
        if (shown == null) return;
        chest.SetId(shown.Id);
        chestName.txt = MyItems.GetRowName(shown.Id);
        description1.txt = Datas.getArString("itemDesc.i" + Text(shown.Id));
        // Common and grand prizes share a sentence built from chestName.txt, so the name has to be
        // set before this.
        description2.txt = shown.Kind == Kind.Key
            ? Datas.GetFormattedString("WheelGame.TextWonKey", Datas.getArString("WheelGame.Key"))
            : Datas.GetFormattedString("WheelGame.TextWonCommonPrize", chestName.txt);
        // The light reaches 50 beyond the prize on each side: a picture 100 wide gets a light 200
        // wide with the same centre.
        backlight.rect = new(chest.rect.X - Glow, chest.rect.Y - Glow, chest.rect.Width + 2 * Glow, chest.rect.Height + 2 * Glow);
    }

    public override void Update() => backlight.Update();
    public override void DrawBackground() { }

    public override void DrawItem()
    {
        back.Draw();
        description2.Draw();
        chestName.Draw();
        backlight.Draw();
        chest.Draw();
        description1.Draw();
        confirm.Draw();
    }

    public void OnOKClick()
    {
        // Place and prize are taken before the page closes. Clearing shown first means a second
        // click finds null, so the callback runs once for each prize.
        var (from, seen) = (TargetRect, shown);
        shown = null;
        MenuMgr.Instance.PopMenu(menuName);
        seen?.CallBack(from);
    }

    /// <summary>
    /// Goes the button's way, so leaving with the back key doesn't skip the callback.
    /// </summary>
    public override bool OnBackButton()
    {
        OnOKClick();
        return true;
    }
}
