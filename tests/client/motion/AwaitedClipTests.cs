using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>The clips whose events lead the game on.</summary>
public sealed class AwaitedClipTests : IDisposable
{
    private readonly TestStage at = new();
    private readonly PaintedPictures painted = new();
    private readonly List<string> sent = [];

    public AwaitedClipTests() => ContentObjects.Prepare(at.Stage, painted.Find);

    public void Dispose()
    {
        painted.Dispose();
        at.Dispose();
    }

    private sealed class Witness : Component
    {
        public List<string> Sent = [];

        protected override bool OnMessage(string message, object? value)
        {
            if (message != "DestroyCurAni") Sent.Add(message);   // some tidy up after themselves
            return true;
        }
    }

    public static IEnumerable<object[]> All => AwaitedClips.Rows.Select(row => new object[] { row.Clip, string.Join(' ', row.Events) });

    /// <summary>The file that has the clip: one of its name, or the motions of the alliance's boss.</summary>
    private static string File(string clip) => $"AnimationPrefab/{(clip.Contains("MistExpedition", StringComparison.Ordinal) ? "MistExpedition" : "Campaign/Animation")}/{clip}";

    private ClipPlayer Make(string file, SceneObject? parent = null)
    {
        var made = at.Stage.Objects.Make(file, parent)!;
        foreach (var events in made.All<AnimationEvents>(true).ToArray())
        {
            events.Object.Add<Witness>().Sent = sent;
            events.Destroy();                         // the game itself is not there to be led on
        }
        return made.All<Witness>(true).Single().Object.Get<ClipPlayer>()!;
    }

    [Theory]
    [MemberData(nameof(All))]
    public void EachStandsInItsFileAndSendsItsEventsOnceInOrder(string clip, string events)
    {
        var isBoss = clip.StartsWith("pve-cave", StringComparison.Ordinal);
        var player = Make(isBoss ? "parts/BossMotions" : File(clip));
        Assert.Equal(events, string.Join(' ', player.Clips.Single(c => c.Name == clip).Events.OrderBy(e => e.At).Select(e => e.Name).Where(e => e != "DestroyCurAni")));
        if (isBoss) player.Play(clip);
        else Assert.Equal(clip, player.Start);
        player.Enabled = true;                        // a mist waits to be switched on
        at.Stage.Step(0.1f);
        Assert.Empty(sent);
        at.Stage.Step(5);                             // one long frame jumps over all of them
        at.Stage.Step(5);
        Assert.Equal(events, string.Join(' ', sent));
        Assert.Empty(at.Log.Lines);
    }

    [Theory]
    [MemberData(nameof(All))]
    public void TheyComeWithoutTheFileAndBehindAnotherScene(string clip, string events)
    {
        if (clip.StartsWith("pve-cave", StringComparison.Ordinal)) return;
        at.Files["Prefabs/" + File(clip)] = null;
        var hidden = new SceneObject("behind") { Active = false };
        Make(File(clip), hidden);
        for (var i = 0; i < 25; i++) at.Stage.Step(0.02f);
        Assert.Equal(events, string.Join(' ', sent));
    }

    /// <summary>All that the game can be told is sent by some clip, or by what a scene of its own may bring.</summary>
    [Fact]
    public void NoEventIsForgotten() => Assert.Equal(["CreateAttackAnimation", "DestroyCurAni", "OnEvent_PlaySoundEffect"],
        AnimationEvents.Names.Except(AwaitedClips.Rows.SelectMany(row => row.Events)).Order());

    [Fact]
    public void ATipIsGoneWhenItWasRead()
    {
        var scene = new SceneObject("scene");
        at.Stage.Objects.Make(File("black_dizi"), scene);
        for (var i = 0; i < 100; i++) at.Stage.Step(0.02f);
        Assert.Equal((true, 0), (scene.Alive, scene.Children.Count));
    }
}
