/*
 * Checks the animated figures and pictures of the land: which way a figure faces, how a walker
 * follows its key points, and how states choose clips. The scene is built by hand from small
 * objects, with Pictures supplying flipbooks, and states are sent as messages. Where time matters
 * the stage is stepped and the result read from positions or picture names.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class FigureTests : IDisposable
{
    private readonly TestStage at = new();

    public void Dispose() => at.Dispose();

    private void Play(float seconds)
    {
        for (var i = 0; i < MathF.Round(seconds * 50); i++) at.Stage.Step(0.02f);
    }

    /// <summary>
    /// Each clip gets two pictures under the clip's own name.
    /// </summary>
    private static Flipbook Pictures(SceneObject on, params string[] clips)
    {
        var book = on.Add<Flipbook>();
        foreach (var clip in clips) book.Clips.Add(new() { Name = clip, Frames = { new NamedPicture(clip, 1, 1), new NamedPicture(clip, 1, 1) } });
        return book;
    }

    /// <summary>
    /// A positive x is right and a positive z is top, while the height of 3 has no say. Without a
    /// move the figure stands and keeps its former side, or takes TopLeft if it had none. A step
    /// along z alone also gives StandTopLeft, whatever came before.
    /// </summary>
    [Theory]
    [InlineData(null, 1, 1, "MoveTopRight")]
    [InlineData("StandTopLeft", 1, -1, "MoveBottomRight")]
    [InlineData(null, -1, 1, "MoveTopLeft")]
    [InlineData(null, -1, -1, "MoveBottomLeft")]
    [InlineData("MoveBottomRight", 0, 0, "StandBottomRight")]
    [InlineData("StandTopRight", 0, 0, "StandTopRight")]
    [InlineData(null, 0, 0, "StandTopLeft")]
    [InlineData("MoveTopRight", 0, 1, "StandTopLeft")]
    public void AFigureLooksWhereItGoes(string? before, float x, float z, string state) =>
        Assert.Equal(state, CharacterAnimation.CharacterState(before, new(5, 0, 5), new(5 + x, 3, 5 + z) { Y = x == 0 && z == 0 ? 0 : 3 }));

    [Fact]
    public void AWalkerKeepsToItsWaysAndRests()
    {
        var walker = new SceneObject("walker");
        SceneObject Point(string name, Vector3 place)
        {
            var made = new SceneObject(name) { LocalPosition = place };
            // Keep.Local leaves the place as it was given, now counted from the walker.
            made.Attach(walker, Keep.Local);
            made.Add<CharacterKeyPoint>();
            return made;
        }
        var (a, b, c) = (Point("a", default), Point("b", new(1, 0, 1)), Point("c", new(2, 0, 0)));
        a.Get<CharacterKeyPoint>()!.to = [b.Get<CharacterKeyPoint>()];   // and back, though nobody drew it
        // The empty entry must be passed over when the walker chooses its next point.
        b.Get<CharacterKeyPoint>()!.to = [c.Get<CharacterKeyPoint>(), null];
        var figure = new SceneObject("figure") { Active = false };
        var walk = walker.Add<CharacterAnimation>();
        (walk.characterPrefab, walk.root, walk.walkSpeed) = (figure, a.Get<CharacterKeyPoint>(), 10);
        var places = new HashSet<Vector3>();
        var met = "";
        for (var i = 0; i < 20_000; i++)
        {
            at.Stage.Step(0.02f);
            var place = walker.Child("figure(Clone)")!.LocalPosition;
            // The way rises to b and falls to c: at x = 1.5 the z must be 0.5. Going straight from
            // a to c would give z = 0 all along.
            Assert.Equal(place.X <= 1 ? place.X : 2 - place.X, place.Z, 0.001f);   // from a to b to c, never straight
            // Add is true only for a place not seen before, so each point enters met once. The
            // places are compared exactly, which means the walker has to stop right on its points.
            if (places.Add(place) && (place == a.LocalPosition || place == b.LocalPosition || place == c.LocalPosition)) met += place.X;
        }
        Assert.Equal("012", string.Concat(met.Order()));   // it begins where it likes

        var manager = new SceneObject("all").Add<CharacterAnimationManager>();
        walker.Attach(manager.Object, Keep.Local);
        walk.level = 5;
        // A walker of level 5 is hidden while the manager stands at 4 and shown as soon as it
        // reaches 5.
        manager.level = 4;
        Assert.False(walker.Active);
        manager.level = 5;
        Assert.True(walker.Active);
    }

    [Fact]
    public void AFigureShowsItsStates()
    {
        var figure = new SceneObject("figure");
        var book = Pictures(figure, "run", "stand");
        // Inactive while it is set up, so that the copy shows the default state only when it is
        // switched on.
        var template = new SceneObject("template") { Active = false };
        Pictures(template, "run", "stand");
        var states = template.Add<StatesAnimatedSprite>();
        states.StateAnimatePairs.AddRange([
            new() { State = "Left", Animate = "run" }, new() { State = "Right", Animate = "run-Flip" },
            new() { State = "Wait", Animate = "stand-a-b" }, new() { State = "Bad", Animate = "stand-Turn" }]);
        states.DefaultState = "Left";
        var made = template.Copy();
        made.Active = true;
        // The sign of the X scale tells whether the figure is mirrored, as run-Flip asks for; its
        // size stays at 0.7.
        string Seen() => $"{made.Get<Flipbook>()!.Clip} {made.LocalScale.X:0.0}";
        Assert.Equal("run 0.7", Seen());
        // Nowhere is no known state and leaves the clip and the side of Right untouched.
        foreach (var (state, seen) in ((string, string)[])[("Right", "run -0.7"), ("Nowhere", "run -0.7"), ("Wait", "stand 0.7"), ("Bad", "stand 0.7"), ("Left", "run 0.7")])
        {
            made.Send("State", state);
            Assert.Equal(seen, Seen());
        }
        Assert.Equal(2, at.Log.Lines.Count(line => line.Text.Contains("The state is not valid", StringComparison.Ordinal)));
        // The book of the separate figure was sent nothing and must not have started.
        Assert.Empty(book.Clip);
    }

    [Fact]
    public void ASetOfPicturesPlaysByState()
    {
        var top = new SceneObject("gate");
        var set = top.Add<AnimatedSpritesManage>();
        set.AnimatedSpriteList.AddRange([Pictures(new("fire"), "burn"), Pictures(new("smoke"), "rise")]);
        // Each entry belongs to the sprite at the same place in the other list. OpenClose holds
        // for both Open and Close; in a state that does not fit, the fire only stops, while the
        // smoke is hidden.
        set.AnimatedSpriteInfoList.AddRange([new() { ValidStates = "OpenClose" }, new() { ValidStates = "Open", DeactiveWhenInvalidStates = true }]);
        set.effect = new("light") { Active = false };
        string Seen() => string.Join(' ', set.AnimatedSpriteList.Select(s => s.Playing ? "plays" : s.Enabled ? "stands" : "hides").Append(set.effect.Active ? "light" : "dark"));
        top.Send("SetState", "Open");
        Assert.Equal("plays plays light", Seen());
        top.Send("SetState", "Open");
        // The light comes on when Open follows another state; sending Open again puts it out and
        // lets the sprites play on.
        Assert.Equal("plays plays dark", Seen());
        top.Send("SetState", "Close");
        Assert.Equal("plays hides dark", Seen());
        top.Send("SetState", "Lost");
        Assert.Equal("stands hides dark", Seen());
        top.Send("SetState", "Open");
        Assert.Equal("plays plays light", Seen());
    }

    [Theory]
    [InlineData(true, -1, "1 2 3 2 1 2 3 2 1 2")]
    [InlineData(false, 0, "1 2 3 1 1 1 1 1 1 1")]
    [InlineData(false, 1, "1 2 3 1 2 3 1 1 1 1")]
    public void PicturesRunThereAndBack(bool backward, int loops, string seen)
    {
        at.Stage.Pictures = name => new NamedPicture(name, 1, 1);
        TextureMgr.Instance.Painters = at.Stage.Pictures;
        var show = new SceneObject("show").Add<Animation2D>();
        var sprite = show.Object.Add<Sprite>();
        (show.frameCnt, show.frameRate, show.backward, show.loopCnt) = (3, 2, backward, loops);       // a rate of its own does not count
        var names = new List<string>();
        // A step of no time lets the first picture appear before any is counted.
        at.Stage.Step(0);
        for (var i = 0; i < 10; i++)
        {
            names.Add(((NamedPicture)sprite.Picture!).Name[^1..]);
            // A little more than a fifteenth of a second, so that rounding cannot hold back the
            // next picture.
            at.Stage.Step(1 / 15f + 0.0001f);
        }
        // With loops at 0 the pictures run once and return to the first; 1 gives a second round;
        // -1 goes on without end, here there and back.
        Assert.Equal(seen, string.Join(' ', names));
        Assert.Equal(loops >= 0, show.isEnd());
    }
}
