/*
 * Checks ModifyProperty, a value that can be set directly or follow a linked source, and the named
 * values frames look up through their parents. Source counts how often it is asked and returns
 * that count, so an assertion on the value also shows whether it was fetched again. Slots is a
 * small class for markup whose Bind may take a value over before it is written as plain text.
 */
namespace Highmarch.Client.Tests;

public sealed class NamedValueTests
{
    [Fact]
    public void ALinkedValueIsFetchedOnceAChange()
    {
        var (source, slot) = (new Source(), new ModifyProperty<object>());
        var told = 0;
        slot.ValueChanged += _ => told++;
        slot.LinkSource(source);
        // The tuple is evaluated from left to right: the first read fetches, the second takes the
        // kept value, and the count stays at 1.
        Assert.Equal((1, 1, 1), (slot.Value, slot.Value, source.Fetched));
        source.Change();
        Assert.Equal((2, 2, 2), (slot.Value, slot.Value, source.Fetched));
        Assert.Equal(4, told);   // linked, fetched, changed, fetched
        slot.Value = "own";
        Assert.Equal("own", slot.Value);
        source.Change();
        // A value of its own does not cut the link, so the next change of the source replaces
        // "own".
        Assert.Equal(3, slot.Value);
        slot.LinkSource(null);
        source.Change();
        // Unlinking keeps the last value, and later changes are no longer heard.
        Assert.Equal(3, slot.Value);
    }

    [Fact]
    public void ASourceThatMayNotBeKeptIsAskedEachTime()
    {
        var slot = new ModifyProperty<object>();
        slot.LinkSource(new Source { IsCanCatch = false });
        Assert.Equal((1, 2), (slot.Value, slot.Value));
    }

    [Fact]
    public void NamesAreFoundInTheNearestParentThatHasThem()
    {
        UIMenu root = new(), inner = new();
        var frame = new Panel();
        root.AddItem(inner);
        inner.AddItem(frame);
        root.SetValue(UIMenu.ThisMenu, "outer");
        // The inner menu has a ThisMenu of its own, still unset, which hides the "outer" of the
        // root.
        Assert.Null(frame.GetValue(UIMenu.ThisMenu));
        // The property itself is handed over, not its value, and reading through the inner menu
        // still gives "outer".
        inner.SetValue(UIMenu.ThisMenu, root.GetProperty(UIMenu.ThisMenu));
        Assert.Equal("outer", frame.GetValue(UIMenu.ThisMenu));
        Assert.Equal("Found Depend property: x Lost", Assert.Throws<MissingMemberException>(() => frame.SetValue("x", 1)).Message);
    }

    [Fact]
    public void AFileFillsValuesThatABindingMayTakeOver()
    {
        // The tag can only be read once its class is registered.
        ObjectFactory.Add(typeof(Slots));
        var slots = (Slots)XAMLResReader.ReadFile(new MemoryStream("<Slots Plain=\"text\" Bound=\"~text\"/>"u8.ToArray()))!;
        Assert.Equal(("text", "bound to text"), (slots.Plain.Value, slots.Bound.Value));
    }

    [UIFrameLayout("Slots"), GenSourceProperty]
    public sealed class Slots
    {
        public ModifyProperty<string> Plain { get; } = new();
        public ModifyProperty<string> Bound { get; } = new();

        [GenSourceProperty]
        public static bool Bind(_ModifyPropertyBase property, ModifyPropertysContains? container, string? text)
        {
            // False leaves the text to be written as it is. True means the value is already set:
            // "~text" loses its first character and becomes "bound to text".
            if (text?.StartsWith('~') != true) return false;
            property.SetValue("bound to " + text[1..]);
            return true;
        }
    }

    private sealed class Source : ISourceProperty
    {
        public int Fetched { get; private set; }
        public bool IsCanCatch { get; init; } = true;
        public event OnSourceValueChanged? ValueChanged;

        public object GetValue() => ++Fetched;
        public void Change() => ValueChanged?.Invoke(this);
    }
}
