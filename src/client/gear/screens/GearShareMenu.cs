/*
 * Lets the player see the photo that GameMain holds and decide whether to share it. OnPush wraps
 * the photo in a picture of the same size; Cancel only closes the menu, while OK closes it,
 * announces the wait and starts the sharing. OnPopOver frees the picture.
 */
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>Shows the picture of a knight before it is shared.</summary>
public sealed class GearShareMenu : PopMenu
{
    public Label messageLabel = null!, sharePhoto = null!;
    public Label? logoPhoto;
    public Button okBtn = null!, cancelBtn = null!;

    private DrawnPicture? picture;

    public override void Init()
    {
        base.Init();
        (okBtn.txt, cancelBtn.txt, messageLabel.txt) = (Datas.getArString("Common.OK_Button"), Datas.getArString("Common.Cancel_Button"), Datas.getArString("Gear.ShareFaceText"));
        cancelBtn.OnClick = close;
        okBtn.OnClick = OnOk;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Without a photo the label stays as it was and picture stays null, which OnPopOver allows
        // for.
        if (GameMain.Instance.GetGearShareTexture() is not { } photo) return;
        picture = new(photo.Width, photo.Height, canvas => canvas.DrawImage(photo, new SKRect(0, 0, photo.Width, photo.Height), new SKSamplingOptions(SKFilterMode.Linear)));
        sharePhoto.Background = picture;
    }

    private void OnOk()
    {
        close();
        // GearMenu answers this with its loading wheel, so it goes out before the sharing starts.
        MenuMgr.Instance.sendNotification(Constant.Notice.ShowGearLoading, "");
        GameMain.Instance.ShareFBPhoto();
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject?>)[messageLabel, sharePhoto, logoPhoto, okBtn, cancelBtn]) part?.Draw();
    }

    public override void OnPopOver()
    {
        // The label lets go of the picture before it is disposed, so that it isn't left with a
        // dead one.
        sharePhoto.Background = null;
        picture?.Dispose();
        picture = null;
        base.OnPopOver();
    }
}
