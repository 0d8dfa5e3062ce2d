/*
 * Counts time in Update and puts the next name's picture on the label's tile whenever timePerFrame
 * has passed. The StartAnim that takes a prefix builds textureNames; the other replays the names
 * already there. Both go through Play, which rewinds the counters and finds the label that Update
 * and StopAnim use.
 */
using System.Globalization;

namespace Highmarch.Client;

/// <summary>Shows numbered pictures of an atlas on a label, one after the other: "Fire_1", "Fire_2" and so on.</summary>
public sealed class TextureAnimation : IAnimation
{
    public float timePerFrame = 0.03f;

    private string[] textureNames = [];
    private float currTiming;
    private int currIndex;
    private Label? uiObject;

    internal override int StepsAFrame => 1;

    public static TextureAnimation StartAnim(UIObject obj, bool isLoop, string prefixName, string texTypeName, int frameCnt, Action? endDel)
    {
        var it = Of<TextureAnimation>(obj);
        it.Play(isLoop, endDel);
        // Comes after Play, which sets uiObject.
        it.uiObject?.SetVisible(true);
        it.textureNames = [.. Enumerable.Range(1, frameCnt).Select(n => prefixName + "_" + n.ToString(CultureInfo.InvariantCulture))];
        return it;
    }

    /// <summary>Plays what the label has played before; null when it has not.</summary>
    public static TextureAnimation? StartAnim(UIObject obj, bool isLoop, Action? endDel)
    {
        var it = obj.Object.Get<TextureAnimation>();
        if (it == null) _GlobalLog.Log("Not support:TextureAnimation not on usePrefixNaming is not support in progam settings!!!");
        it?.Play(isLoop, endDel);
        return it;
    }

    public static void StopAnim(UIObject? obj, bool destroy) => Stop<TextureAnimation>(obj, destroy);

    private void Play(bool isLoop, Action? endDel)
    {
        PlayAnim(isLoop, endDel);
        (currTiming, currIndex, uiObject) = (0, 0, Object.Get<Label>());
    }

    public override void StopAnim(bool destroy)
    {
        // Stopping hides the label even when destroy is false; the StartAnim with a prefix shows
        // it again.
        uiObject?.SetVisible(false);
        base.StopAnim(destroy);
    }

    public override void Update()
    {
        if (uiObject is not { Alive: true } label || textureNames.Length == 0 || !Object.Visible) return;
        currTiming += Frame;
        if (currTiming < timePerFrame) return;
        // The surplus is dropped, so an update moves on by one picture at most. With 0.03 and
        // frames of 0.02 seconds, the picture changes at every second update.
        currTiming = 0;
        if (++currIndex >= textureNames.Length)
        {
            currIndex = 0;
            // With three names, index 3 wraps to 0. A single run ends here, before the tile would
            // change back to the first picture.
            if (!isLoop)
            {
                StopAnim(false);
                return;
            }
        }
        label.tile?.TryChangeImage(textureNames[currIndex], false);
    }
}
