using System.Globalization;

namespace Highmarch.Client;

/// <summary>
/// Reads a way through the tutorial from content/data/tutorial. A line is a step and its values; below it stands a line for each element, those behind
/// first. A value is a "text", a number, true or false, { more; values }, a place (x, y, width, height) or a [row, of, numbers].
/// </summary>
internal static class StageFile
{
    public static HashObject Read(string name) =>
        Parse(TextureMgr.Instance.LoadText("tutorial/" + name, TextureType.DATA)?.text ?? throw new FileNotFoundException($"There is no data/tutorial/{name}.txt."));

    public static HashObject Parse(string text)
    {
        var steps = new HashObject();
        HashObject? step = null;
        foreach (var line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            if (line[0] == '#') continue;
            var reader = new Line(line.Trim());
            var (key, record) = (reader.Word(), new HashObject());
            reader.Values(record);
            if (line[0] != ' ') steps.Add(key, step = record);
            else step!.Make("uiElements").Add(key, record);
        }
        return steps;
    }

    private ref struct Line(ReadOnlySpan<char> rest)
    {
        private ReadOnlySpan<char> rest = rest;

        public string Word()
        {
            var end = rest.IndexOfAny(' ', ';');
            var word = Take(end < 0 ? rest.Length : end);
            rest = rest.TrimStart();
            return word;
        }

        /// <summary>"key value; key value", to the end or to the brace that closes them.</summary>
        public void Values(HashObject into)
        {
            for (; (rest = rest.TrimStart("; ")) is not [] and not ['}', ..];) into.Add(Word(), Value());
            if (rest is ['}', ..]) rest = rest[1..];
        }

        private HashObject Value()
        {
            switch (rest[0])
            {
                case '{':
                    var table = new HashObject();
                    table.CheckHashTable();
                    rest = rest[1..];
                    Values(table);
                    return table;
                case '"':
                    rest = rest[1..];
                    return new(Until('"'));
                case '(':
                    var place = new HashObject();
                    foreach (var (key, length) in new[] { "x", "y", "width", "height" }.Zip(Row(')'))) place.Add(key, length);
                    return place;
                case '[':
                    return new(Row(']'));
                default:
                    var word = Word();
                    if (bool.TryParse(word, out var flag)) return new(flag);
                    if (word.Contains('.', StringComparison.Ordinal)) return new(float.Parse(word, CultureInfo.InvariantCulture));
                    return new(int.Parse(word, CultureInfo.InvariantCulture));
            }
        }

        private int[] Row(char end)
        {
            rest = rest[1..];
            return [.. Until(end).Split(',').Select(number => int.Parse(number, CultureInfo.InvariantCulture))];
        }

        private string Until(char end)
        {
            var text = Take(rest.IndexOf(end));
            rest = rest[1..];
            return text;
        }

        private string Take(int length)
        {
            var taken = rest[..length].ToString();
            rest = rest[length..];
            return taken;
        }
    }
}
