/*
 * Checks the tree of named nodes that JSON texts and hashtables are turned into: access by path,
 * conversion of values, order of children, changes during a walk, and writing. The order test
 * compares ChildTable with a plain list step by step, and the last test sends a tree through
 * ToString and the parser again.
 */
using System.Collections;

namespace Highmarch.Client.Tests;

public class HashObjectTests
{
    [Fact]
    public void ATreeIsReadAndWrittenByPath()
    {
        var seed = JSONParse.ParseStatic("""{"citystats":{"city7":{"gold":[12,"x"]}},"none":null}""")!;
        // Array elements are children named "a" plus their index, so the first one is "a0", and
        // parsed numbers are doubles.
        Assert.Equal(12.0, seed.At("citystats", "city7", "gold", "a0")?.Value);
        Assert.Null(seed.At("citystats", "city8", "gold", "a0"));
        // Make creates the steps missing from the path, here city8 and gold, where At just gives
        // null.
        seed.Make("citystats", "city8", "gold", "a0").Value = 5;
        Assert.Equal(5, _Global.INT32(seed.At("citystats", "city8", "gold", "a0")));
        Assert.True(seed.Contains("none"));
        // A null read from JSON counts as a child, but assigning null removes the child.
        seed["none"] = null;
        Assert.False(seed.Contains("none"));
    }

    [Fact]
    public void ValuesBecomeNodesAndTablesBecomeSubtrees()
    {
        var inner = new HashObject("inner");
        // A node is taken over as it is, a nested table becomes a subtree, and another value is
        // wrapped in a node.
        var tree = new HashObject(new Hashtable { ["node"] = inner, ["table"] = new Hashtable { ["x"] = 1 }, ["value"] = 2L });
        Assert.Same(inner, tree["node"]);
        Assert.Equal(1, tree.At("table", "x")?.Value);
        Assert.Null(new HashObject((object)inner).Value);
        // Adding a node under a taken name throws, while adding a plain value there replaces the
        // old one.
        Assert.Throws<ArgumentException>(() => tree.Add("value", inner));
        tree.Add("value", 3);
        Assert.Equal(3, tree["value"]?.Value);
        Assert.Equal(2, new HashObject { { "ID", 1 }, { "name", "x" } }.Table.Count);
    }

    /// <summary>Small tables are searched in order, large ones by index, arrays by place: all must agree with a plain list.</summary>
    [Theory, InlineData("a"), InlineData("key"), InlineData("a0")]
    public void ChildrenKeepTheirOrderThroughRemovalsAndAdditions(string prefix)
    {
        // The fixed seed repeats the same run each time, so a failure can be reproduced.
        var random = new Random(5);
        var table = new ChildTable();
        var expected = new List<KeyValuePair<string, HashObject>>();
        for (var step = 0; step < 4000; step++)
        {
            // Sixty names let the table grow large first. Later draws use twelve, so the same few
            // leave and return while the other leftovers stay in place.
            var key = prefix + random.Next(step < 2000 ? 60 : 12);
            var at = expected.FindIndex(entry => entry.Key == key);
            Assert.Equal(at >= 0, table.Contains(key));
            if (random.Next(2) == 0)
            {
                Assert.Equal(at >= 0, table.Remove(key));
                if (at >= 0) expected.RemoveAt(at);
            }
            else
            {
                var node = new HashObject();
                table[key] = node;
                // A replaced child keeps its place, while a new or returning one goes to the end.
                if (at >= 0) expected[at] = new(key, node);
                else expected.Add(new(key, node));
            }
            Assert.Equal(expected.Count, table.Count);
        }
        Assert.Equal(expected.Select(entry => entry.Key), table.Keys);
        Assert.All(expected, entry => Assert.Same(entry.Value, table[entry.Key]));
    }

    [Fact]
    public void ChildrenMayBeRemovedButNotAddedWhileWalked()
    {
        var node = JSONParse.ParseStatic("[0,1,2,3,4,5,6,7,8,9,10,11]")!;
        foreach (var (key, child) in node)
            if (_Global.INT32(child) % 2 == 0) node.Remove(key);
        Assert.Equal(["a1", "a3", "a5", "a7", "a9", "a11"], node.Keys);
        // Removing the current child above was allowed, but an addition makes the walk throw when
        // it goes on.
        Assert.Throws<InvalidOperationException>(() => { foreach (var (key, _) in node) node.Add(key + "x", 1); });
    }

    [Fact]
    public void WhatIsWrittenIsReadAgain()
    {
        const string text = """{"s":"a\"b\\\n\r\u0000","t":true,"n":1.5,"big":1e20,"id":123456789012,"e":null,"list":[1,[],{"k":"v"},[2]]}""";
        var tree = JSONParse.ParseStatic(text)!;
        var again = JSONParse.ParseStatic(tree.ToString())!;
        // Nulls are left out in writing, so "e" does not survive the round trip.
        Assert.False(again.Contains("e"));
        Assert.Equal("a\"b\\\n\r\0", again["s"]?.Value);
        Assert.Equal([true, 1.5, 1e20, 123456789012.0], new[] { "t", "n", "big", "id" }.Select(key => again[key]?.Value));
        // The empty array at a1 does survive, otherwise the later elements would move up.
        Assert.Equal(["a0", "a1", "a2", "a3"], again["list"]!.Keys);
        Assert.Equal("v", again.At("list", "a2", "k")?.Value);
        Assert.Equal("[\n\t1,\n\t2\n]", JSONParse.ParseStatic("[1,2]")!.ToString());
        Assert.Equal("{\n\t\"o\":\n\t{\n\t\t\"k\":1\n\t}\n}", JSONParse.ParseStatic("""{"o":{"k":1}}""")!.ToString());
        // A node without children writes nothing, even if it holds a value.
        Assert.Equal("", new HashObject(5).ToString());
    }
}
