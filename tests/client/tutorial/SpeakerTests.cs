/*
 * Sends the speaker away by his next button and follows his text frame by frame, to check how far
 * it travels and how soon he is hidden, in a window as wide as the picture and in a wider one.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class SpeakerTests
{
    /// <summary>Nothing cuts him where the game's picture ends and the window goes on.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(533)]
    public void WhoHasSpokenLeavesOverTheWindowsEdge(int beside)
    {
        using var at = new WidgetStage();
        // With 533 the window reaches from -533 to 1173, so the right edge of the text must come
        // to 1173 or beyond, though the group drawn into is only 640 wide.
        at.Stage.Window = new(-beside, 0, 640 + 2 * beside, 960);
        at.Gui.Recording = true;
        var (speaker, words) = (new NPCView(), new TypingText { wholeText = "Go on.", txt = "Go on." });
        speaker.Sys_Constructor();
        speaker.Init(new());
        speaker.setTypingText(words);
        at.Draw = () =>
        {
            at.Gui.BeginGroup(new(0, 0, 640, 960));
            speaker.Draw();
            at.Gui.EndGroup();
        };
        speaker.NextButton!.OnClickWithParam!(null);
        var (frames, furthest) = (0, 0f);
        // The loop ends only when the speaker hides himself; 15 frames of 1/60 second are a
        // quarter of a second.
        for (; speaker.visible; frames++)
            at.Frames(1, 1 / 60f, () =>
            {
                furthest = Math.Max(furthest, at.Gui.Drawn.Where(it => it.Text == "Go on.").Select(it => it.Area.Right).LastOrDefault());
                speaker.Update();
            });
        Assert.InRange(furthest, 640 + beside, float.PositiveInfinity);
        Assert.InRange(frames, 14, 16);
    }
}
