/*
 * Offers three frame rates on Android, as toggles of which one at most is on. The other half of
 * the class calls InitFrames at the end of its Init and DrawFrames at the end of its DrawItem; on
 * other platforms both return before touching a widget. Rates ties each toggle to its label, text
 * and number of frames.
 */
namespace Highmarch.Client;

// How many frames a second a phone draws: more look smoother, fewer spare its battery. Elsewhere the machine decides.
public sealed partial class GeneralSetting
{
    public Label l_frameBg = null!, frameTitle = null!, frameDes = null!, lowLabel = null!, mediumLabel = null!, highLabel = null!, frameline1 = null!, frameline2 = null!;
    public ToggleButton lowToggle = null!, mediumToggle = null!, highToggle = null!;

    private static bool HasFrames => NativeCaller.Platform.IsAndroid;

    private (ToggleButton Toggle, Label Label, string Text, int Frames)[] Rates =>
    [
        (lowToggle, lowLabel, "Setting.PerformanceLow", Constant.AndroidFrame.LowFrame),
        (mediumToggle, mediumLabel, "Setting.PerformanceMedium", Constant.AndroidFrame.MediumFrame),
        (highToggle, highLabel, "Setting.PerformanceHigh", Constant.AndroidFrame.HighFrame),
    ];

    private void InitFrames()
    {
        if (!HasFrames) return;
        (frameTitle.txt, frameDes.txt) = (Datas.getArString("Setting.PerformanceTitle"), Datas.getArString("Setting.PerformanceText"));
        foreach (var (toggle, label, text, frames) in Rates)
        {
            label.txt = Datas.getArString(text);
            // The toggle's new state is ignored: a tap on the one already on chooses its rate
            // again, and Mark switches it back on.
            toggle.valueChangedFunc = _ => Choose(frames);
        }
        Mark(_Global.GetAndroidFrame());
        // The button moves below the frame panel first, because the row's height is measured from
        // it. A panel ending at 400 puts a button 60 high at 420, and the row becomes 500 high.
        btnSave.rect.Y = l_frameBg.rect.Bottom + 20;
        rect.Height = btnSave.rect.Bottom + 20;
    }

    private void Choose(int frames)
    {
        Mark(frames);
        // The rate is stored and applied at the tap; it does not wait for the save button.
        Settings.Set(Constant.AndroidFrame.ANDROID_FRAME_KEY, frames);
        NativeCaller.SetTargetFrameRate(frames);
    }

    private void Mark(int frames)
    {
        // A rate that equals none of the three leaves every toggle off.
        foreach (var rate in Rates) rate.Toggle.SetSelected(rate.Frames == frames);
    }

    private void DrawFrames()
    {
        if (!HasFrames) return;
        foreach (var part in (ReadOnlySpan<UIObject>)[l_frameBg, frameTitle, frameDes, frameline1, frameline2]) part.Draw();
        foreach (var (toggle, label, _, _) in Rates)
        {
            label.Draw();
            toggle.Draw();
        }
    }
}
