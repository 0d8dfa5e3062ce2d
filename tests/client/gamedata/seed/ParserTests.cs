/*
 * Checks that a record and the JSON node it was read from stay in step. Guard is a small IParser
 * with one number and one text: Parse reads both from mSeed, SynSeed writes them back, and
 * IsChanged compares the fields with the node. A successful Parse has to come first, since the
 * other two return false while mIsParseValid is false.
 */
namespace Highmarch.Client.Tests;

public sealed class ParserTests
{
    private sealed class Guard : IParser
    {
        public int cityId;
        public string name = "";

        public override bool Parse()
        {
            if (mSeed == null) return false;
            (cityId, name) = (_Global.INT32(mSeed["cityId"]), _Global.GetString(mSeed["name"]));
            return true;
        }

        public override bool SynSeed()
        {
            if (!mIsParseValid) return false;
            SetSeedValue("cityId", cityId);
            SetSeedValue("name", name);
            return true;
        }

        public override bool IsChanged() => mIsParseValid && (IsChanged("cityId", cityId) || IsChanged("name", name));
    }

    [Fact]
    public void ARecordAndItsNodeAreKeptAlike()
    {
        var node = JSONParse.ParseStatic("""{"cityId":5,"name":"Ann"}""")!;
        var guard = new Guard();
        guard.Parse(node);
        Assert.True(guard.SynSeed());
        Assert.False(guard.IsChanged());
        (guard.cityId, guard.name) = (6, "Bea");
        Assert.True(guard.IsChanged());
        guard.SynSeed();
        Assert.Equal((6, "Bea"), (_Global.INT32(node["cityId"]), _Global.GetString(node["name"])));
    }

    [Fact]
    public void NothingIsWrittenWhereNothingStands()
    {
        var guard = new Guard();
        guard.Parse(null);
        Assert.False(guard.IsParseValid() || guard.SynSeed() || guard.IsChanged());

        // Here cityId is missing and name is an object, not a text. Writing back must neither add
        // the one nor give the other a value, so the node keeps its shape.
        var bare = JSONParse.ParseStatic("""{"name":{"x":1}}""")!;
        guard.Parse(bare);
        guard.SynSeed();
        Assert.False(bare.Contains("cityId"));
        Assert.Null(bare["name"]!.Value);
    }
}
