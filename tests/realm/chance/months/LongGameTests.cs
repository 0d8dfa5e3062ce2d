using System.Diagnostics;
using System.Globalization;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>
/// Months of a normal ruler's life, in some minutes. Only who asks for them gets them: LIFE=1 DAYS=90 ./test --filter LongGame plays the life of that number,
/// and writes a line a day into life-1.txt beside the tests, and into judge-1.txt which goals it holds.
/// </summary>
public sealed class LongGameTests
{
    private sealed class AskedFactAttribute : FactAttribute
    {
        public AskedFactAttribute() => Skip = Wish.Of("LIFE").Length == 0 ? "Somebody has to ask for it: LIFE=1" : null;
    }

    [AskedFact]
    public void ARulerLivesForMonths()
    {
        foreach (var number in Wish.Of("LIFE"))
        {
            using var life = new LongLife(number);
            var (file, watch) = (Beside("life", "txt"), Stopwatch.StartNew());
            File.WriteAllText(file, LongLife.Head + "\n");
            for (var day = 1; day <= Wish.Of("DAYS", 90)[0]; day++)
            {
                File.AppendAllText(file, life.Live() + $"  {watch.Elapsed.TotalSeconds:F0}s\n");
                File.WriteAllLines(Beside("judge", "txt"), life.Judge());
                File.AppendAllText(Beside("life", "why"), string.Create(CultureInfo.InvariantCulture, $"{day}\n") + life.Why());
                File.AppendAllLines(Beside("books", "txt"), life.Books);
            }
            File.AppendAllLines(file, [$"{life.FirstHour} quests in the first hour", .. life.Refusals]);

            string Beside(string kind, string end) => Path.Combine(AppContext.BaseDirectory, string.Create(CultureInfo.InvariantCulture, $"{kind}-{number}.{end}"));
        }
    }
}
