using Highmarch.Engine;
using Highmarch.Tables;

// dotnet run --project tools/tables            writes all tables and names anew, then checks all content
// dotnet run --project tools/tables -- check   only checks it
if (args is not ["check"]) Output.Save(Folders.Content);
List<string> problems =
[
    .. Quests.Problems(Folders.Content), .. Output.Problems(Folders.Content), .. ContentCheck.Problems(Folders.Content),
    .. CodeCheck.Problems(Path.GetDirectoryName(Folders.Content)!),
];
foreach (var problem in problems) Console.WriteLine(Path.GetRelativePath(Environment.CurrentDirectory, problem));
Console.WriteLine(problems.Count == 0 ? "Tables, texts, data, objects, layouts and the names in the code are sound." : $"{problems.Count} problems.");
return problems.Count == 0 ? 0 : 1;
