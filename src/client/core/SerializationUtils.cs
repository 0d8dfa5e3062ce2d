/*
 * Turns HashObject trees into nested Hashtables, and writes either kind as JSON bytes. One
 * recursive Write serves both; on the way back ReadNode builds a tree, and Read builds tables and
 * plain values. The bytes don't tell which kind they came from, so the caller chooses the matching
 * reader. A few helpers for folders under the data path stand beside these.
 */
using System.Collections;
using System.Text.Json;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Trees as plain nested tables, and those as bytes for the client's own databases.</summary>
public sealed class SerializationUtils
{
    /// <summary>
    /// JsonDocument stops at 64 levels by default; 1000 is also the depth that Utf8JsonWriter
    /// allows by default, so what was written can be read again.
    /// </summary>
    private static readonly JsonDocumentOptions Deep = new() { MaxDepth = 1000 };

    public static SerializationUtils getInstance => Stage.Current.One<SerializationUtils>();

    public static string FILEPATH => _Global.ApplicationPersistentDataPath;

    /// <summary>A child with children becomes a table, any other one its value.</summary>
    public Hashtable HashObjectToHashtable(HashObject? node)
    {
        var table = new Hashtable();
        if (node == null) return table;
        // Works down the tree by recursion. A child that has both children and a value of its own
        // gives only its children.
        foreach (var (key, child) in node) table[key] = child.HasChildren ? HashObjectToHashtable(child) : child.Value;
        return table;
    }

    /// <summary>The table may hold texts, numbers, flags, nothing, and tables of these.</summary>
    public byte[] HashtableToBytes(Hashtable table)
    {
        using var bytes = new MemoryStream();
        // The writer buffers, so it must be disposed before the bytes are taken; otherwise the end
        // would be missing.
        using (var writer = new Utf8JsonWriter(bytes)) Write(writer, table);
        return bytes.ToArray();
    }

    /// <summary>The table, whose numbers are doubles; null when the bytes hold something else. Damaged bytes fail.</summary>
    public Hashtable? BytesToHashtable(byte[] bytes)
    {
        using var document = JsonDocument.Parse(bytes, Deep);
        // Read copies texts and numbers out of the document, so the result stays valid after the
        // document is disposed. A root that is no object ends as null through the cast.
        return Read(document.RootElement) as Hashtable;
    }

    /// <summary>The whole tree, its nodes in their order and empty ones included.</summary>
    public byte[] HashObjectToBytes(HashObject node)
    {
        using var bytes = new MemoryStream();
        using (var writer = new Utf8JsonWriter(bytes)) Write(writer, node);
        return bytes.ToArray();
    }

    /// <summary>The tree, whose numbers are doubles. Damaged bytes fail.</summary>
    public HashObject BytesToHashObject(byte[] bytes)
    {
        using var document = JsonDocument.Parse(bytes, Deep);
        // A root that is no object gives a single node with that value.
        return ReadNode(document.RootElement);
    }

    public string GetDocumentsPath() => FILEPATH;

    public void CreateFolder(string name) => Directory.CreateDirectory($"{FILEPATH}/{name}/");

    /// <summary>
    /// Counts only files directly in the folder, and upper and lower case differ: "a.TXT" does not
    /// count for ".txt". A missing folder gives 0.
    /// </summary>
    public int getFileNumBySuffix(string folder, string suffix) =>
        Directory.Exists(folder) ? Directory.GetFiles(folder).Count(name => name.EndsWith(suffix, StringComparison.Ordinal)) : 0;

    private static void Write(Utf8JsonWriter writer, object? value)
    {
        switch (value)
        {
            case null: writer.WriteNullValue(); break;
            case string text: writer.WriteStringValue(text); break;
            case bool flag: writer.WriteBooleanValue(flag); break;
            // A node without children is written as its bare value, with no braces; the case below
            // takes only nodes that have some.
            case HashObject { HasChildren: false } leaf: Write(writer, leaf.Value); break;
            case HashObject node:
                writer.WriteStartObject();
                foreach (var (key, child) in node)
                {
                    writer.WritePropertyName(key);
                    Write(writer, child);
                }
                writer.WriteEndObject();
                break;
            case IDictionary table:
                writer.WriteStartObject();
                foreach (DictionaryEntry entry in table)
                {
                    // JSON names are texts, so a key of another type comes back as a text.
                    writer.WritePropertyName(_Global.GetString(entry.Key));
                    Write(writer, entry.Value);
                }
                writer.WriteEndObject();
                break;
            // Whatever matched no case above is converted to a number. Reading yields doubles, so
            // an int 5 comes back as the double 5, and whole numbers beyond 2^53 may lose their
            // last digits.
            default: writer.WriteNumberValue(_Global.DOULBE64(value)); break;
        }
    }

    private static HashObject ReadNode(JsonElement element)
    {
        if (element.ValueKind != JsonValueKind.Object) return new(Read(element));
        var node = new HashObject();
        // Each member becomes a child node, by recursion; an empty object gives a node without
        // children.
        foreach (var member in element.EnumerateObject()) node.Table[member.Name] = ReadNode(member.Value);
        return node;
    }

    private static object? Read(JsonElement element)
    {
        switch (element.ValueKind)
        {
            case JsonValueKind.String: return element.GetString();
            case JsonValueKind.Number: return element.GetDouble();
            case JsonValueKind.True: return true;
            case JsonValueKind.False: return false;
            case JsonValueKind.Object:
                var table = new Hashtable();
                foreach (var member in element.EnumerateObject()) table[member.Name] = Read(member.Value);
                return table;
            // Null ends here, and so does an array, whose items are not read; Write produces no
            // arrays.
            default: return null;
        }
    }
}
