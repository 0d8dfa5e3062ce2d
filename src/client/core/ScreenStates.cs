using System.Reflection;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Marks a static method that opens a screen in one of its states, with data of its own and without a realm. The program
/// shows it with --screen and --state, and one test opens them all.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class ScreenStateAttribute(string screen, string state) : Attribute
{
    public string Screen { get; } = screen;
    public string State { get; } = state;
}

/// <summary>All screens that can be looked at alone, each in its states.</summary>
public sealed record ScreenStates(string Screen, string State, Action Open)
{
    public static IReadOnlyList<ScreenStates> All { get; } =
    [
        .. new[] { typeof(ScreenStates).Assembly, Assembly.Load("Highmarch.Screens") }.SelectMany(part => part.GetTypes())
            .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            .SelectMany(method => method.GetCustomAttributes<ScreenStateAttribute>().Select(it => new ScreenStates(it.Screen, it.State, method.CreateDelegate<Action>())))
            .OrderBy(it => it.Screen, StringComparer.Ordinal),
    ];

    /// <summary>Opens a screen on this thread's stage; an empty state stands for its first.</summary>
    public static void Show(string screen, string state)
    {
        var known = All.Where(it => it.Screen == screen).ToList();
        var found = known.Find(it => state == "" || it.State == state) ?? throw new PlainError(known.Count == 0
            ? $"There is no screen {screen}; known are {string.Join(", ", All.Select(it => it.Screen).Distinct())}."
            : $"{screen} has no state {state}; it has {string.Join(", ", known.Select(it => it.State))}.");
        if (!Datas.IsStringReady()) Datas.Instance.loadStringsFromLocal();
        found.Open();
    }
}
