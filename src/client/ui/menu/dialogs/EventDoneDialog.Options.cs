/*
 * Fills the dialog anew for each push. OnPush first hides the parts that a notice may leave out,
 * then Apply turns on those for which the DoneNotice has a value. ShowText and ShowPicture set a
 * content and make its label visible in one step. The deadline and the back key's rule go into
 * fields that drawing and key handling read later.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// What a push of the dialog can ask for.
public sealed partial class EventDoneDialog
{
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // The same dialog serves one notice after another, and Apply mostly only shows things:
        // without this a picture or text of the last notice would remain.
        foreach (var part in (UIObject?[])[.. ExtraLabels, timeRemaining, btnConfirm, icon, lighticon, l_bg1, l_bg2, l_bg3])
            part?.SetVisible(false);
        line1?.SetVisible(false);
        line2?.SetVisible(false);
        setMsgTxtColor(FontColor.Description_Light);
        // A push without a DoneNotice gets one with default values, so Apply needs no null check
        // for it.
        Apply(param as DoneNotice ?? new());
    }

    private void Apply(DoneNotice notice)
    {
        btnClose?.SetVisible(notice.IsShowCloseButton);
        ShowText(btnConfirm, notice.BtnTxt);
        // Both handlers are overwritten, even with null, so that no action of the last notice
        // stays on the button.
        if (btnConfirm != null) (btnConfirm.OnClick, btnConfirm.OnClickWithParam, btnConfirm.takesReturn) = (notice.BtnHandler, null, notice.Shape?.PriceButton == null);
        MainMsg?.txt = notice.Msg;

        var textures = TextureMgr.Instance;
        if (notice.MainIcon is { } mainIcon) ShowPicture(icon, textures.loadBuildingTextureFromSprite(mainIcon));
        if (notice.DecrateIcon is { } glow)
        {
            ShowPicture(lighticon, textures.LoadTexture(glow, TextureType.DECORATION));
            PlaceGlow();
        }
        if (notice.Bg1 is { } bg1) ShowPicture(l_bg1, textures.LoadTexture(bg1, TextureType.DECORATION));
        if (notice.Bg2 is { } bg2 && l_bg2 != null)
        {
            l_bg2.SetVisible(true);
            (l_bg2.useTile, l_bg2.tile) = (true, textures.GetGearIcon(bg2));
        }
        if (notice.Bg3 is { } bg3) ShowPicture(l_bg3, textures.LoadTexture(bg3, TextureType.DECORATION));

        line1?.SetVisible(notice.IsLine1Show);
        line2?.SetVisible(notice.IsLine2Show);

        timeRemaining?.SetVisible(notice.TimeRemaining != null);
        endtime = notice.TimeRemaining ?? 0;
        // Zip stops at the shorter list, and a null text leaves its label hidden: "a", null, "c"
        // show the first and third label.
        foreach (var (label, text) in ExtraLabels.Zip(notice.ExtraLabels)) ShowText(label, text);
        extraLabe?.image = notice.ExtraIcon is { } extraIcon ? textures.LoadTexture(extraIcon, TextureType.ICON) : null;
        responseBackKey = notice.ResponseBackKey;
    }

    private static void ShowText(SimpleUIObj? label, string? text)
    {
        if (text == null) return;
        label?.txt = text;
        label?.SetVisible(true);
    }

    private static void ShowPicture(Label? label, ITexture? picture)
    {
        label?.mystyle.Normal.Background = picture;
        label?.SetVisible(true);
    }
}
