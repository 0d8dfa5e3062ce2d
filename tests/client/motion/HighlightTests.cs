/*
 * Follows a highlight that lets things glow and then gives them back their look. The test class is
 * itself the delegate and writes down the start and end of fading out, with the slot from the user
 * data. A test adds an object to fade in and one to fade out, calls Update until finished, and
 * compares materials, brightness and messages. The last test checks where level marks are placed.
 */
using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class HighlightTests : IDisposable, FadeInAndOutDelegate
{
    private readonly TestStage at = new();
    private readonly List<string> told = [];
    /// <summary>
    /// Shared by the things of a test and not white, so that a lost colour or a copy left behind is
    /// noticed.
    /// </summary>
    private readonly Material own = new() { Color = new(1, 0.5f, 0.5f) };

    public void Dispose() => at.Dispose();

    void FadeInAndOutDelegate.OnFadeOutStart(FadeInAndOut effect, Hashtable? userData) => told.Add("out " + userData?["slot"]);
    void FadeInAndOutDelegate.OnFadeOutFinish(FadeInAndOut effect, Hashtable? userData) => told.Add("end " + userData?["slot"]);

    private SceneObject Thing(string name)
    {
        var made = new SceneObject(name);
        made.Add<Sprite>().Material = own;
        return made;
    }

    [Theory]
    [InlineData(2, 6, 3, 0.64f)]
    [InlineData(40, 120, 117, 1.05f)]
    public void AThingFlaresUpAndGetsItsOwnLookBack(int fadeIn, int fadeOut, int updates, float brightest)
    {
        var (first, second) = (Thing("first"), Thing("second"));
        var effect = new FadeInAndOut { fadeInTime = fadeIn, fadeOutTime = fadeOut, myDelegate = this, userData = new() { ["slot"] = 7 } };
        // The first object glows while fading in, the second while fading out.
        effect.addGameObject(first, second);
        effect.addGameObject(second, second);                             // one at a time
        var (count, most) = (0, 0f);
        for (; !effect.finished(); count++)
        {
            // Looked up before Update, since an update may hand the glow over or put the old
            // material back.
            var shines = (count < fadeIn ? first : second).Get<Sprite>()!.Material!;
            Assert.Equal((MaterialLook.Glow, own.Color), (shines.Look, shines.Color));
            effect.Update();
            most = Math.Max(most, shines.Amount);
        }
        // The times are not simply added up: 2 and 6 end after 3 updates.
        Assert.Equal(updates, count);
        Assert.Equal(["out 7", "end 7"], told);
        Assert.Equal(brightest, most, 0.01f);
        Assert.Same(own, first.Get<Sprite>()!.Material);
        Assert.Same(own, second.Get<Sprite>()!.Material);
    }

    [Fact]
    public void AHighlightOfWhatIsGoneIsOverAndTheNextBeginsAnew()
    {
        var (gone, next) = (Thing("gone"), Thing("next"));
        var effect = new FadeInAndOut { myDelegate = this };
        effect.addGameObject(gone, gone);
        effect.Update();
        gone.Destroy();
        Assert.True(effect.finished());
        effect.Update();
        // The end of a destroyed thing is silent, also when Update is called once more.
        Assert.Empty(told);
        effect.addGameObject(next, next);
        for (var i = 0; i < 3; i++) effect.Update();
        Assert.True(effect.finished());
        // Without user data the slot is empty, so only the word and its blank remain.
        Assert.Equal(["out ", "end "], told);
    }

    [Theory]
    [InlineData(7, 0, "Shield 0,0,0|level_l 0,1,0")]
    [InlineData(12, 2, "Shield 0,0,0|level_l 0.11,1,-0.12|level_h -0.11,1,-0.12|prestigeLv 0,1,0")]
    [InlineData(10, 0, "Shield 0,0,0|level_l 0.11,1,0|level_h -0.11,1,0")]
    public void LevelsStandOnAShield(int level, int prestige, string marks)
    {
        at.Stage.Pictures = name => new NamedPicture(name, 10, 10);
        TextureMgr.Instance.Painters = at.Stage.Pictures;
        var anchor = new SceneObject("level");
        // Level 12 is passed as 1 and 2. A level below 10 has one digit in the middle; with two,
        // the units stand at 0.11 and the tens at -0.11. A prestige moves the digits to -0.12 and
        // takes the middle.
        SlotBuildController.showLevelObj(anchor, level / 10, level % 10, prestige);
        // Written invariantly, so the decimal point does not depend on the machine's language.
        Assert.Equal(marks,
            string.Join('|', anchor.Children.Select(mark => FormattableString.Invariant($"{mark.Name} {mark.LocalPosition.X},{mark.LocalPosition.Y},{mark.LocalPosition.Z}"))));
    }
}
