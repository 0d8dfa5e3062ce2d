/*
 * Measures the tutorial's texts in their boxes with a real painter, once for each language folder.
 * It builds the labels from the step tables as the game does, gives each its text and gathers what
 * is missing or too high, so that one failure lists all faults of a language.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>The first words of the game find room in their boxes, in each language.</summary>
public sealed class TutorialTextTests
{
    /// <summary>
    /// The languages are the folders under texts, so a new folder is tested without a change here.
    /// </summary>
    public static TheoryData<string> Languages => [.. Directory.GetDirectories(Path.Combine(Folders.Content, "texts")).Select(folder => Path.GetFileName(folder)!)];

    [Theory]
    [MemberData(nameof(Languages))]
    public void EachTextFitsItsBox(string language)
    {
        using var test = new TestStage();
        using var painter = new SkiaPainter();
        ContentObjects.Prepare(test.Stage, name => new NamedPicture(name, 60, 80));
        test.Stage.Gui = new(painter);
        Gui.Current = test.Stage.Gui;
        // What a language lacks is told in English.
        var texts = new[] { language, "en" }.SelectMany(folder => Directory.EnumerateFiles(Path.Combine(Folders.Content, "texts", folder), "*.txt")).SelectMany(File.ReadLines)
            .Select(line => line.Split(':', 2)).Where(parts => parts.Length == 2).GroupBy(parts => parts[0]).ToDictionary(same => same.Key, same => same.First()[1]);
        // The chosen language was read before English and the first line of a key wins, so English
        // only fills gaps. Splitting into two parts at most keeps colons within a text.
        List<string> faults = [];
        foreach (var table in (HashObject[])[FteStage0.m_FTE_Steps, FteStage1.m_FTE_Steps, FteStage2.m_FTE_Steps])
            foreach (var element in table.SelectMany(step => step.Value["uiElements"] ?? []).Select(element => element.Value))
            {
                var record = new ElementVO();
                record.mergeDataFrom(element);
                // Elements without a text key, and those that don't become a typed or a story
                // text, are left out.
                if (record.getString("textPath") is not { Length: > 0 } key
                    || ElementFactory.Instance.creatElement(record) is not SimpleLabel label
                    || label is not (TypingText or FTEStoryText))
                    continue;
                label.txt = texts.GetValueOrDefault(key, key);
                // A text equal to its key was found in neither language, which is a fault whatever
                // its height.
                if (label.txt == key || label.GetTxtHeight() is var high && high > label.rect.Height) faults.Add($"{key}: {label.GetTxtHeight()} of {label.rect.Height}");
            }
        // Several steps can show the same text in the same box, so equal faults are named once.
        Assert.Equal("", string.Join('\n', faults.Distinct()));
    }
}
