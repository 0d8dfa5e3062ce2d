using Google.Protobuf.Reflection;
using Highmarch.Messages;

// messages FOLDER OUTPUT.cs
// Writes one source file with a class for each message of the schemas in a folder.
// Faults in a schema are told in the compiler's own form, so that every tool finds the line.
if (args is not [var folder, var output])
{
    Console.Error.WriteLine("usage: messages FOLDER OUTPUT.cs");
    return 2;
}

var set = new FileDescriptorSet();
foreach (var schema in Directory.GetFiles(folder, "*.proto").Order(StringComparer.Ordinal))
{
    using var text = File.OpenText(schema);
    set.Add(Path.GetFileName(schema), includeInOutput: true, text);
}
set.Process();
var faults = set.GetErrors().Where(e => e.IsError)
    .Select(e => $"{Path.Combine(folder, e.File)}({e.LineNumber},{e.ColumnNumber}): error MSG1: {e.Message}").ToList();
string? classes = null;
try
{
    if (faults.Count == 0) classes = ClassWriter.Write(set);
}
catch (NotSupportedException fault)
{
    faults.Add($"{Path.Combine(folder, fault.Message)}");
}
if (classes == null)
{
    faults.ForEach(Console.WriteLine);
    return 1;
}

// Written beside the old file and moved over it: another build may be reading that one.
var fresh = $"{output}.{Environment.ProcessId}";
Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(output))!);
File.WriteAllText(fresh, classes);
File.Move(fresh, output, overwrite: true);
return 0;
