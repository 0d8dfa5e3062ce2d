/*
 * Checks how a parsed tree is copied into the members of an object, steered by the JasonData
 * attribute on a member or on a whole type. Fill does the parsing and the copying and returns the
 * same object, so tests can set up starting values first. The private classes below each show one
 * way of marking.
 */
using System.Collections;

namespace Highmarch.Client.Tests;

public class JasonConvertTests
{
    [Fact]
    public void OnlyMarkedMembersAreFilledUnlessTheTypeIsMarked()
    {
        const string text = """{"lv":12.5,"n":"name","Name":"other","free":3}""";
        var some = Fill(new Some(), text);
        // The fraction of 12.5 is cut off, "Name" is ignored because the member listens to "n",
        // and the unmarked free keeps its 0.
        Assert.Equal((12, "name", 0), (some.lv, some.Name, some.free));
        Assert.Equal(3, Fill(new All(), text).free);
    }

    [Fact]
    public void ListsAndTablesAreMadeOfTheirElements()
    {
        var all = Fill(new All(), """{"list":{"a0":1,"a2":3},"names":{"3":"x","7":"y"},"table":{"5":"2.5"},"inner":{"lv":4}}""");
        // The highest index sets the length, so the missing a1 leaves a 0 in the middle.
        Assert.Equal([1, 0, 3], all.list);
        Assert.Equal("y", all.names[7]);
        Assert.Equal(2.5f, all.table[5]);
        Assert.Equal(4, all.inner!.lv);
        // A child not named like an array element cannot go into a list.
        Assert.Throws<InvalidCastException>(() => Fill(new All(), """{"list":{"b0":1}}"""));
    }

    [Fact]
    public void AnOddValueCostsOnlyItself()
    {
        var all = Fill(new All(), """{"free":"abc","speed":"abc","far":"abc","open":"abc","count":"-1","list":[5]}""");
        // The fields start at 1 or true, so these zeros show that a failed conversion writes the
        // default instead of keeping the old value.
        Assert.Equal((0, 0f, 0L, false, 0u), (all.free, all.speed, all.far, all.open, all.count));
        Assert.Equal([5], all.list);
    }

    [Fact]
    public void ObjectsAreFilledInPlaceOrReplaced()
    {
        var holder = new Holder { Kept = new() { lv = 1, Name = "old" }, Fresh = new() { lv = 1, Name = "old" } };
        var before = holder.Kept;
        Fill(holder, """{"Kept":{"lv":2},"Fresh":{"lv":2}}""");
        Assert.Same(before, holder.Kept);
        // Kept is filled in place and keeps the name that the text leaves out, while Fresh is a
        // new object without one.
        Assert.Equal((2, "old", 2, null), (holder.Kept.lv, holder.Kept.Name, holder.Fresh.lv, holder.Fresh.Name));
    }

    [Fact]
    public void ATypeCanTakeTheWholeNode() => Assert.Equal([1, 2], Fill(new Whole(), "[1,2]").items);

    private static T Fill<T>(T it, string text) where T : class
    {
        JasonConvertHelper.ParseToObjectOnce(it, JSONParse.ParseStatic(text));
        return it;
    }

    private class Some
    {
        [JasonData] public int lv;
        [JasonData("n")] public string? Name { get; set; }
        public int free = 0;
    }

    [JasonData]
    private sealed class All
    {
        public int free = 1;
        public float speed = 1;
        public long far = 1;
        public bool open = true;
        public uint count = 1;
        public int[] list = null!;
        public Dictionary<int, string> names = null!;
        /// <summary>
        /// A Hashtable does not tell its element types, so the attribute has to: "5" becomes the
        /// int key 5.
        /// </summary>
        [JasonData(MapKey = typeof(int), MapValue = typeof(float))] public Hashtable table = null!;
        public Some? inner = null;
    }

    private sealed class Holder
    {
        [JasonData] public Some Kept = null!;
        [JasonData(CreateNew = true)] public Some Fresh = null!;
    }

    /// <summary>
    /// A name on the type sends the whole node to that member, so even a bare array can fill the
    /// object.
    /// </summary>
    [JasonData("items")]
    private sealed class Whole
    {
        public int[] items = null!;
    }
}
