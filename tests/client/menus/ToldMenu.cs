using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>What happened to the menus of a test, in order.</summary>
public sealed class Diary
{
    public List<string> Lines { get; } = [];

    public static void Write(string line) => Stage.Current.One<Diary>().Lines.Add(line);

    /// <summary>What was written since the last look.</summary>
    public static string Read()
    {
        var lines = Stage.Current.One<Diary>().Lines;
        var text = string.Join(' ', lines);
        lines.Clear();
        return text;
    }
}

/// <summary>A menu that writes down what it is told.</summary>
public class ToldMenu : WYXMenu
{
    private string Me => GetType().Name;

    /// <summary>Each has its own switch for misbehaving.</summary>
    public string? throwsIn;

    private void Tell(string what)
    {
        Diary.Write(Me + "." + what);
        if (throwsIn != null && what.StartsWith(throwsIn, StringComparison.Ordinal)) throw new InvalidOperationException(Me + " fails in " + what);
    }

    public override void Init() => Tell("Init");
    public override void OnPush(object? param) => Tell($"OnPush({param})");
    public override void PushDone() => Tell("PushDone");
    public override void OnPushOver() => Tell("OnPushOver");
    public override void OnPop() => Tell("OnPop");
    public override void OnPopOver() => Tell("OnPopOver");
    public override void OnBack(string preMenuName) => Tell($"OnBack({preMenuName})");
    public override void handleNotification(string? type, object? body) => Tell($"{type}({string.Join(',', body as string?[] ?? [body?.ToString()])})");

    public override void Draw()
    {
        if (Draws) Tell(IsPaint() ? "paint" : "input");
    }
}

public sealed class MenuA : ToldMenu;
public sealed class MenuB : ToldMenu
{
    protected override void OnCreate()
    {
        base.OnCreate();
        canBeBottom = true;
    }
}
public sealed class MenuC : ToldMenu;
public sealed class MenuD : ToldMenu;
/// <summary>Bears a name whose pop-ups come one at a time.</summary>
public sealed class LevelupMenu : ToldMenu;
public sealed class DailyLoginRewardMenu : ToldMenu;
public sealed class GambleMenu : ToldMenu;
public sealed class HeroGift : ToldMenu;
