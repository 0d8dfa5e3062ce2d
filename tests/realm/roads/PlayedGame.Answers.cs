using System.Runtime.InteropServices;
using System.Text.Json.Nodes;
using Highmarch.Client;
using SkiaSharp;

namespace Highmarch.Tests;

// Clicks that wait for what they bring about: a busy machine may still be opening what is to be hit.
public abstract partial class PlayedGame
{
    /// <summary>How the scenes lie on the screen when the game begins: units, and the height of the middle.</summary>
    private const float Unit = 28.8f, CityMiddle = 6.5f, FieldsMiddle = 5.4f;

    /// <summary>So many pixels change when a screen opens, and fewer while one only counts its seconds.</summary>
    private const int AnotherScreen = 20_000;

    public SKColor Pixel(int x, int y)
    {
        using var picture = Look();
        return picture.GetPixel(x, y);
    }

    /// <summary>Clicks until the screen answers. Not for the city, which never stands still.</summary>
    public void Press(int x, int y)
    {
        using var before = WaitForStill(2);
        WaitFor(() =>
        {
            Click(x, y);
            for (var i = 0; i < 20; i++)
            {
                Pass(0.2);
                using var now = Look();
                if (Changed(before, now) > AnotherScreen) return true;
            }
            return false;
        }, $"answer to the click at {x}, {y}");
    }

    /// <summary>Clicks until the game answers: a click that comes while something still slides, or while the machine is busy, is lost.</summary>
    public void Until(Action click, Func<bool> answered, string what) => WaitFor(() =>
    {
        if (answered()) return true;
        click();
        for (var i = 0; i < 25 && !answered(); i++) Pass(0.2);      // a second click would fall into the screen that comes
        return answered();
    }, what);

    public void Until((int X, int Y) at, Func<bool> answered, string what) => Until(() => Click(at.X, at.Y), answered, what);

    /// <summary>A list or a page lies there, and not the wood around it.</summary>
    public bool IsPaper(int x, int y) => Pixel(x, y) is { Red: > 220, Green: > 205, Blue: > 160 and < 225 };

    /// <summary>From the list of what can be built there: builds what is called so, until the realm has written it down.</summary>
    public void Build(string name, string state)
    {
        Press(name, () => Shows("Needed"));
        Press("Build", () => RealmKnows(state) || !Shows("Needed"));
        WaitFor(() => RealmKnows(state), name);
    }

    /// <summary>In barracks and on walls: the page of the kind that stands at that height of the list.</summary>
    public void OpenKind(int row)
    {
        WaitForStill(2).Dispose();                  // what slides in looks like another page
        Until((320, 108), () => IsPaper(530, 430), "list of kinds");
        Until((300, row), () => !IsPaper(530, 430), "page of a kind");
        WaitForStill().Dispose();
    }

    /// <summary>The same page, with so many written into its box.</summary>
    public void Order(int row, string count)
    {
        OpenKind(row);
        WriteCount(count);
    }

    public void WriteCount(string count)
    {
        Click(540, 504);
        Pass(0.3);
        Key("ctrl+a");
        Type(count);
        Pass(0.3);
    }

    /// <summary>Taps what stands on a slot of the scene in front: city, or fields from 100 on.</summary>
    public void TapSlot(int slot)
    {
        var (place, middle) = slot < 100 ? (ScenePlan.City[slot], CityMiddle) : (ScenePlan.Fields[slot], FieldsMiddle);
        Click((int)(320 + Unit * place.X), (int)(480 - Unit * (place.Y - middle)));
    }

    /// <summary>Taps a building of the city until its screen shows its tabs.</summary>
    public void OpenBuilding(int slot)
    {
        WaitFor(() =>
        {
            TapSlot(slot);
            for (var i = 0; i < 20 && !IsOpen(); i++) Pass(0.2);
            return IsOpen();
        }, $"screen of the building at {slot}");

        bool IsOpen()
        {
            using var picture = Look();          // the first tab is chosen, the last one is not
            return picture.GetPixel(20, 110) is { Red: > 120, Green: < 100 } && IsOther(picture.GetPixel(620, 110));
        }
    }

    /// <summary>Changes to another tab of a building's screen.</summary>
    public void OpenTab(int x) => Until((x, 108), () =>
    {
        using var picture = Look();
        return IsOther(picture.GetPixel(20, 110));
    }, $"tab at {x}");

    private static bool IsOther(SKColor tab) => tab is { Red: > 170, Green: > 130, Blue: < 140 };

    /// <summary>From a building's screen to the city.</summary>
    public void GoHome()
    {
        Press(36, 34);
        Pass(1.5);                         // the screen slides out
    }

    /// <summary>From the city to its fields and back, which leads over the map.</summary>
    public void SwitchView()
    {
        var fields = ShowsFields();
        Until(() => Click(50, 920), () => IsThere() && StillIsThere(), "other scene");

        bool IsThere() => ShowsHome() && ShowsFields() != fields;

        // On the way to the map the button changes before the head does.
        bool StillIsThere()
        {
            Pass(1.5);                     // it slides in
            return IsThere();
        }

        bool ShowsFields() => Pixel(20, 905) is var picture && picture.Green > 1.5f * picture.Blue;
    }

    /// <summary>The city or its fields are in front: the map has another head.</summary>
    public bool ShowsHome() => Texts.Any(shown => shown.Text.StartsWith("Might", StringComparison.Ordinal));

    /// <summary>The realm has written that down for the ruler.</summary>
    public bool RealmKnows(string state)
    {
        return File.Exists(RulerFile) && File.ReadAllText(RulerFile).Contains(state, StringComparison.Ordinal);
    }

    /// <summary>What the realm has written down for the ruler.</summary>
    public JsonNode Ruler => JsonNode.Parse(File.ReadAllText(RulerFile))!["seed"]!;

    /// <summary>Writes something else there, while no game runs.</summary>
    public void ChangeRuler(Action<JsonNode> change) => ChangeRealm("players/1", player => change(player["seed"]!));

    /// <summary>The same for another file of the realm, which may be new.</summary>
    public void ChangeRealm(string name, Action<JsonNode> change)
    {
        var file = Path.Combine(Data, "realm", name + ".json");
        var tree = File.Exists(file) ? JsonNode.Parse(File.ReadAllText(file))! : new JsonObject();
        change(tree);
        File.WriteAllText(file, tree.ToJsonString());
    }

    private string RulerFile => Path.Combine(Data, "realm", "players", "1.json");

    private static int Changed(SKBitmap before, SKBitmap now)
    {
        var a = MemoryMarshal.Cast<byte, int>(before.GetPixelSpan());
        var b = MemoryMarshal.Cast<byte, int>(now.GetPixelSpan());
        var changed = 0;
        for (var i = 0; i < a.Length; i++) if (a[i] != b[i]) changed++;
        return changed;
    }
}
