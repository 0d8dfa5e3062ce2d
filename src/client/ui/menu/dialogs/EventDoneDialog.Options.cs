using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

// What a push of the dialog can ask for.
public sealed partial class EventDoneDialog
{
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        foreach (var part in (UIObject?[])[extraLabe, extraLabe2, extraLabe3, extraLabe4, extraLabe5, extraLabe6, timeRemaining, btnConfirm, icon, lighticon, l_bg1, l_bg2, l_bg3])
            part?.SetVisible(false);
        line1?.SetVisible(false);
        line2?.SetVisible(false);
        setMsgTxtColor(FontColor.Description_Light);
        Apply(param as IDictionary ?? new Hashtable());
    }

    private void Apply(IDictionary options)
    {
        btnClose?.SetVisible(_Global.GetBoolean(options["isShowCloseButton"]));
        ShowText(btnConfirm, options["btnTxt"]);
        if (btnConfirm != null) (btnConfirm.OnClick, btnConfirm.OnClickWithParam) = (options["btnHandler"] as Action, options["btnHandler"] as Action<object?>);
        MainMsg?.txt = _Global.GetString(options["Msg"]);

        var textures = TextureMgr.Instance;
        if (options["MainIcon"] is string mainIcon) ShowPicture(icon, textures.loadBuildingTextureFromSprite(mainIcon));
        if (options["DecrateIcon"] is string glow)
        {
            ShowPicture(lighticon, textures.LoadTexture(glow, TextureType.DECORATION));
            PlaceGlow();
        }
        if (options["bg1"] is string bg1) ShowPicture(l_bg1, textures.LoadTexture(bg1, TextureType.DECORATION));
        if (options["bg2"] is string bg2 && l_bg2 != null)
        {
            l_bg2.SetVisible(true);
            (l_bg2.useTile, l_bg2.tile) = (true, textures.GetGearIcon(bg2));
        }
        if (options["bg3"] is string bg3) ShowPicture(l_bg3, textures.LoadTexture(bg3, TextureType.DECORATION));

        var both = options.Contains("isLineShown");
        var first = both || options.Contains("isLine1Show");
        line1?.SetVisible(first);
        line2?.SetVisible(both || !first && options.Contains("isLine2Show"));

        timeRemaining?.SetVisible(_Global.GetBoolean(options["timeRemainingShown"]));
        endtime = _Global.INT64(options["timeRemaning"]);
        ShowText(extraLabe, options["extraLabel"]);
        extraLabe?.image = options["extraIcon"] is string extraIcon ? textures.LoadTexture(extraIcon, TextureType.ICON) : null;
        ShowText(extraLabe2, options["extraLabe2"]);
        ShowText(extraLabe3, options["extraLabe3"]);
        ShowText(extraLabe4, options["extraLabe4"]);
        ShowText(extraLabe5, options["extraLabe5"]);
        ShowText(extraLabe6, options["extraLabe6"]);
        responseBackKey = !options.Contains("responseBackKey") || _Global.GetBoolean(options["responseBackKey"]);
    }

    private static void ShowText(SimpleUIObj? label, object? text)
    {
        if (text == null) return;
        label?.txt = _Global.GetString(text);
        label?.SetVisible(true);
    }

    private static void ShowPicture(Label? label, ITexture? picture)
    {
        label?.mystyle.Normal.Background = picture;
        label?.SetVisible(true);
    }
}
