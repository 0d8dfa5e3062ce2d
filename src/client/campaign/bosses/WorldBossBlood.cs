using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What hangs over a world monster: its name, its health and its mood. Until the player has attacked one, a ring around it asks for a tap.</summary>
public sealed class WorldBossBlood : Component
{
    private const int Angry = 2, Weak = 3;
    private const float Up = 345, BarWide = 300, BarHigh = 30, MarkWide = 60, RingWide = 520;
    private static readonly TextLook letters = new("", 34, true, false, false), figures = new("", 20, true, false, false);
    private static readonly Color Cream = new(1, 0.95f, 0.82f), Shade = new(0.12f, 0.07f, 0.05f, 0.85f),
        Full = new(0.86f, 0.22f, 0.16f), Light = new(1, 0.5f, 0.36f), Lost = new(0.25f, 0.14f, 0.12f);

    private readonly Dictionary<string, ITexture?> pictures = [];
    private string left = "";

    /// <summary>How much of the monster's life is gone, from 0 to 1.</summary>
    public float progress = 1;
    /// <summary>The name that stands over the line.</summary>
    public string bossName = "";
    /// <summary>The monster rages (fenNu), or is exhausted (xuRuo).</summary>
    public bool fenNu { get; private set; }
    /// <inheritdoc cref="fenNu"/>
    public bool xuRuo { get; private set; }
    /// <summary>The ring of a monster that is looked at, and that of one that waits for it.</summary>
    public bool bossSelect { get; private set; }
    /// <inheritdoc cref="bossSelect"/>
    public bool bossUnSelect { get; private set; }

    private static ISettings Settings => Stage.Current.Services.Settings;
    private static bool HasAttacked => Settings.Has(Constant.BEFORE_FIRST_ATTACK_WORLD_BOSS);

    private string namePicture = "";

    protected override void OnStart()
    {
        (bossSelect, bossUnSelect) = (bossSelect && !HasAttacked, !bossSelect && !HasAttacked);
        if (Settings.Has("language")) namePicture = GetWorldBossNameTexByLanguageId(Settings.Get("language", 0));
    }

    public void SetProgress(float left, int status)
    {
        (progress, fenNu, xuRuo) = (1 - left, status == Angry, status == Weak);
        this.left = (left * 100).ToString("0.##", System.Globalization.CultureInfo.InvariantCulture) + "%";
    }

    public void SelectBoss()
    {
        if (!HasAttacked) (bossSelect, bossUnSelect) = (true, false);
    }

    public void UnSelectBoss()
    {
        if (!HasAttacked) (bossSelect, bossUnSelect) = (false, true);
    }

    /// <summary>Takes the ring around the beast away for good: the player knows now what to do with it.</summary>
    public void HideBossSelect()
    {
        (bossSelect, bossUnSelect) = (false, false);
        Settings.Set(Constant.BEFORE_FIRST_ATTACK_WORLD_BOSS, 1);
    }

    internal void DrawRing(SceneCanvas canvas, MapTileMgr field, Vector3 place)
    {
        if (!bossSelect && !bossUnSelect) return;
        var pulse = 1 + 0.04f * MathF.Sin((float)Stage.Current.Clock.Now * 3);
        field.Stand(canvas, Picture(bossSelect ? "beast_ring_on" : "beast_ring"), place, RingWide * pulse, Color.White);
    }

    internal void Draw(SceneCanvas canvas, MapTileMgr field, Vector3 place)
    {
        var (at, unit) = (canvas.Projection.ToCanvas(place), field.Unit(canvas.Projection, place));
        canvas.Enter(new Vector2(at.X, at.Y - Up * unit), new(unit, 0), new(0, unit));
        if (Picture(namePicture) is { } drawn) canvas.Picture(new(-drawn.Size.X / 2, -drawn.Size.Y - 6, drawn.Size.X, drawn.Size.Y), drawn, Color.White);
        else if (canvas.Layout(bossName, letters) is var name) Write(canvas, name, new(-name.Size.X / 2, -name.Size.Y - 6));
        var bar = new RectF(-BarWide / 2, 0, BarWide, BarHigh);
        canvas.Fill(new(bar.X - 4, bar.Y - 4, bar.Width + 8, bar.Height + 8), Shade);
        canvas.Fill(bar, Lost);
        canvas.Fill(bar with { Width = bar.Width * (1 - progress) }, Full);
        canvas.Fill(new(bar.X, bar.Y + 3, bar.Width * (1 - progress), 7), Light);
        var text = canvas.Layout(left, figures);
        Write(canvas, text, new(-text.Size.X / 2, (BarHigh - text.Size.Y) / 2));
        canvas.Leave();
        if ((fenNu || xuRuo) && Picture(fenNu ? "buff_fanu" : "buff_xuruo") is { } mark)
            field.Paint(canvas, mark, new(at.X + (bar.X - MarkWide * 0.2f) * unit, at.Y + (BarHigh / 2 - Up) * unit), new(MarkWide * unit), false, Color.White);
    }

    private static void Write(SceneCanvas canvas, TextLayout text, Vector2 at)
    {
        foreach (var aside in (ReadOnlySpan<Vector2>)[new(-2, 0), new(2, 0), new(0, -2), new(0, 2)]) canvas.Text(text, at + aside, 0.5f, Shade);
        canvas.Text(text, at, 0.5f, Cream);
    }

    /// <summary>The name as a picture in the player's language, where one was drawn; else it is written.</summary>
    public static string GetWorldBossNameTexByLanguageId(int languageId) => languageId switch
    {
        14 => "French", 15 => "German", 21 => "Italian", 28 => "Portuguese", 30 => "Russian", 34 => "Spanish", 37 => "Turkish", _ => "English",
    } + "_WordBossName";

    private ITexture? Picture(string name)
    {
        if (!pictures.TryGetValue(name, out var known)) pictures[name] = known = TextureMgr.Instance.FindPicture(name);
        return known;
    }
}
