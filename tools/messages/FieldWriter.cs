using Google.Protobuf.Reflection;
using Kind = Google.Protobuf.Reflection.FieldDescriptorProto.Type;
using Label = Google.Protobuf.Reflection.FieldDescriptorProto.Label;

namespace Highmarch.Messages;

/// <summary>
/// One field's members, and how it is read and written. Its label tells how it is kept:
/// required: a plain value, always written, unless it is null;
/// optional: a value that knows whether it is there;
/// optional with a default of its own, or of a message type: a plain value, written when it differs from the default;
/// repeated: a list, each element written with a key of its own.
/// </summary>
internal sealed class FieldWriter
{
    private readonly FieldDescriptorProto declared;
    private readonly string name;      // as it is declared: some names are words of the language
    private readonly string member;    // as it is used: some names are those of parameters
    private readonly string store;
    private readonly string type;
    private readonly string kind;      // the name of its way in and out, see MessageFields
    private readonly string absent;    // what an optional field reads as while it is not there
    private readonly bool isEnum;

    public FieldWriter(FieldDescriptorProto declared, Dictionary<string, EnumDescriptorProto> enums, string schema)
    {
        this.declared = declared;
        name = "@" + declared.Name;
        member = "this." + name;
        store = "_" + declared.Name;
        isEnum = declared.type == Kind.TypeEnum;
        (type, kind, absent) = declared.type switch
        {
            Kind.TypeInt32 => ("int", "Int32", "0"),
            Kind.TypeSint32 => ("int", "SInt32", "0"),
            Kind.TypeInt64 => ("long", "Int64", "0"),
            Kind.TypeBool => ("bool", "Bool", "false"),
            Kind.TypeString => ("string", "String", "\"\""),
            Kind.TypeBytes => ("byte[]", "Bytes", "null"),
            Kind.TypeMessage => ("global::Highmarch.Rules" + declared.TypeName, "Message", "null"),
            Kind.TypeEnum => ("global::Highmarch.Rules" + declared.TypeName, "Int32", enums[declared.TypeName].Values[0].Name),
            _ => throw new NotSupportedException($"{schema}: error MSG2: {declared.Name}: no message has fields of this type"),
        };
        if (isEnum) absent = $"{type}.{absent}";
        if (declared.label == Label.LabelRepeated && (isEnum || kind is "SInt32" or "Bool"))
            throw new NotSupportedException($"{schema}: error MSG2: {declared.Name}: no message has lists of this type");
    }

    public int Tag => declared.Number;

    private bool IsList => declared.label == Label.LabelRepeated;
    private bool IsReference => declared.type is Kind.TypeString or Kind.TypeBytes or Kind.TypeMessage;
    private bool HasDefault => declared.ShouldSerializeDefaultValue();
    private bool KnowsPresence => declared.label == Label.LabelOptional && kind != "Message" && !HasDefault;
    private string Default => kind == "String" ? $"\"{declared.DefaultValue}\"" : declared.DefaultValue;

    public IEnumerable<string> Members()
    {
        if (IsList) yield return $"public List<{type}> {name} {{ get; }} = [];";
        else if (HasDefault) yield return $"public {type} {name} {{ get; set; }} = {Default};";
        else if (!KnowsPresence) yield return $"public {type}{(IsReference ? "?" : "")} {name} {{ get; set; }}";
        else
        {
            var (shown, get) = absent == "null" ? (type + "?", store) : (type, $"{store} ?? {absent}");
            yield return $"private {type}? {store};";
            yield return $"{(kind == "String" ? "[AllowNull] " : "")}public {shown} {name} {{ get => {get}; set => {store} = value; }}";
            yield return $"public bool {declared.Name}Specified {{ get => {store} != null; set {{ if (value != ({store} != null)) {store} = value ? {member} : null; }} }}";
            yield return $"public bool ShouldSerialize{declared.Name}() => {store} != null;";
            yield return $"public void Reset{declared.Name}() => {store} = null;";
        }
    }

    public string Read() =>
        IsList ? $"from.{kind}({member})"
        : isEnum ? $"{member} = MessageFields.Known(({type})from.Int32())"
        : kind == "Message" ? $"{member} = from.Message({member})"
        : $"{member} = from.{kind}()";

    public string Write()
    {
        if (IsList) return $"foreach (var each in {member}) to.{kind}({Tag}, each);";
        var value = isEnum ? $"(int)MessageFields.Known({member})" : member;
        var condition = HasDefault ? $"if ({member} != {Default}) " : KnowsPresence && !IsReference ? $"if ({store} != null) " : "";
        return $"{condition}to.{kind}({Tag}, {(KnowsPresence && IsReference ? store : value)});";
    }
}
