using System.Numerics;
using System.Text.RegularExpressions;
using Highmarch.Client;
using Highmarch.Engine;
using Highmarch.Pictures;
using SkiaSharp;

// Writes contact sheets of the painted pictures, or a whole city as its scene will show it:
//   tools/pictures/draw                      lists the groups
//   tools/pictures/draw scene                all of a group; a pattern of names will do too: ^button_60
//   tools/pictures/draw city 4 2             the city of a castle of tier 4 that is its ruler's second; also: fields 4 2
//   tools/pictures/draw atlas icons 2        packs the PNG files of a folder, two pixels a unit, into the game's atlas of icons
//   tools/pictures/draw compare OLD NEW      tells which pictures of two folders differ, and shows them side by side
// The last argument may be the file to write.
var file = args.LastOrDefault(a => a.EndsWith(".png", StringComparison.Ordinal)) ?? Path.Combine(Path.GetTempPath(), "pictures.png");
var words = args.Where(a => a != file).ToArray();
var book = PaintingBook.All();
int Number(int at, int none) => words.Length > at && int.TryParse(words[at], out int n) ? n : none;

if (words.Length == 0)
{
    foreach (var group in book.Paintings.GroupBy(p => p.Group)) Console.WriteLine($"{group.Key}: {group.Count()} pictures");
    return;
}
if (words[0] == "atlas" && words.Length > 1)
{
    var atlas = Path.Combine(Folders.Content, "art", "UI", "Atlas");
    foreach (var written in AtlasPacker.Pack(words[1], atlas, "Icons", Number(2, 1))) Console.WriteLine(written);
    return;
}
if (words[0] == "compare" && words.Length == 3)
{
    Environment.ExitCode = FolderComparison.Print(words[1], words[2], file) ? 0 : 1;
    return;
}
var chosen = book.Paintings.Where(p => p.Group == words[0] || Regex.IsMatch(p.Name, words[0])).ToList();
if (chosen.Count == 0 && words[0] is not ("city" or "fields"))
{
    Console.Error.WriteLine($"No picture and no group is named \"{words[0]}\". Without a name all groups are listed.");
    Environment.ExitCode = 1;
    return;
}
using var sheet = words[0] is "city" or "fields"
    ? CityView.Draw(words[0] == "fields", Math.Clamp(Number(1, 3), 1, 5), Math.Clamp(Number(2, 1), 1, 5), Number(3, 28), new Vector2(Number(4, 0), Number(5, 0)))
    : ContactSheet.Draw(chosen, 1);
using (var pixels = sheet.PeekPixels())
using (var data = pixels.Encode(SKEncodedImageFormat.Png, 90))
using (var stream = File.Create(file)) data!.SaveTo(stream);
Console.WriteLine(file);
