/*
 * Sends requests that the realm must refuse, and compares the state that a client would get before
 * and after each. The numbers in the cases are measured against the stocks that the test sets
 * first, on top of the city that ArmyTest builds. A second test starts a study and a training, and
 * shows that no other can begin beside them.
 */
namespace Highmarch.Realm.Tests;

/// <summary>Whatever a client claims, the realm goes by its own counts; what it refuses changes nothing.</summary>
public sealed class ArmyRefusalTests : ArmyTest
{
    /// <summary>
    /// Many cases lie just beyond a limit: 11 of 10 troops, 31 of 30 wounded. Six of troop 3 would
    /// take 12 of troop 2, where there are 10. The endless army is the largest long, which
    /// overflows when it is multiplied by a price above 1.
    /// </summary>
    [Theory]
    [InlineData("more than there are people", "train.php", "cid=101 type=2 quant=51 tid=1")]
    [InlineData("none", "train.php", "cid=101 type=2 quant=0 tid=1")]
    [InlineData("less than none", "train.php", "cid=101 type=2 quant=-5 tid=1")]
    [InlineData("an endless army", "train.php", "cid=101 type=2 quant=9223372036854775807 tid=1")]
    [InlineData("troops that nobody knows", "train.php", "cid=101 type=7 quant=1 tid=1")]
    [InlineData("defences in the barracks", "train.php", "cid=101 type=52 quant=1 tid=1")]
    [InlineData("a barracks too small", "train.php", "cid=101 type=4 quant=1 tid=1")]
    [InlineData("made of troops that are missing", "train.php", "cid=101 type=3 quant=6 tid=1")]
    [InlineData("no such place", "train.php", "cid=101 type=2 quant=1 tid=33")]
    [InlineData("somebody else's city", "train.php", "cid=201 type=2 quant=1 tid=1")]
    [InlineData("nothing to cancel", "cancelTraining.php", "cityId=101 trainingId=1")]
    [InlineData("more than there are", "dismissUnits.php", "cid=101 type=2 quant=11")]
    [InlineData("less than none sent away", "dismissUnits.php", "cid=101 type=2 quant=-1")]
    [InlineData("troops on the wall", "fortify.php", "cid=101 type=2 quant=1 fid=1")]
    [InlineData("no room on the wall", "fortify.php", "cid=101 type=52 quant=6 fid=1")]
    [InlineData("more than lie wounded", "hospitalCure.php", "cid=101 u2=31")]
    [InlineData("more than can be healed at once", "hospitalCure.php", "cid=101 u2=21")]
    [InlineData("nobody healed", "hospitalCure.php", "cid=101")]
    [InlineData("a lower price", "hospitalCure.php", "cid=101 u2=5 isInstance=1 gems=0 ilist=1")]
    [InlineData("a time that is not paid", "hospitalCure.php", "cid=101 u2=5 isInstance=1 gems=9 ilist=")]
    [InlineData("more wounded sent away", "hospitalDismiss.php", "cid=101 u2=31")]
    [InlineData("more defenders than troops", "deployCityDefense.php", "cid=101 u2=11")]
    [InlineData("defences before the castle", "deployCityDefense.php", "cid=101 u52=1")]
    [InlineData("a level left out", "research.php", "cid=101 lv=2 tid=1")]
    [InlineData("no such study", "research.php", "cid=101 lv=1 tid=7")]
    [InlineData("a study too dear", "research.php", "cid=101 lv=1 tid=8")]
    [InlineData("no such technology", "technology.php", "cid=101 lv=1 tid=1")]
    [InlineData("a technology without its item", "technology.php", "cid=101 lv=1 tid=1021")]
    [InlineData("no such recipe", "recipeCraft.php", "cityId=101 recipeId=9")]
    [InlineData("nothing to study", "recipeStudy.php", "cityId=101 recipeId=1")]
    public async Task WhatDoesNotFitIsRefusedWithoutAnyChange(string why, string endpoint, string form)
    {
        Theirs.Set(10, "units", "city101", "unt2");
        Theirs.Set(10, "fortifications", "city101", "fort52");
        // Without item 9 the technology of the last but two cases can't be paid, whatever else the
        // city has.
        Theirs.Set(0, "items", "i9");
        Theirs.Set(30, "hospital_data", "c101", "unit2");
        // The wall starts empty here, so six are refused for their own number and not for the ten
        // set above.
        if (endpoint == "fortify.php") Theirs.Set(0, "fortifications", "city101", "fort52");
        // Taken after the stocks are set, else these would count as a change.
        var before = await State();
        // Which code comes is left open; the reason in words names the case when the check fails.
        Assert.True((await Ask(endpoint, form)).Int("error_code") > 0, why);
        Assert.Equal(before, await State());
    }

    /// <summary>All but what grows by itself.</summary>
    private async Task<string> State()
    {
        // The state is fetched as a client gets it. Resources and city figures go on growing
        // between two questions, so they are taken out before the rest is compared as text.
        var seed = await Seen();
        seed.Remove("resources");
        seed.Remove("citystats");
        return ReplyText.Of(seed);
    }

    [Fact]
    public async Task OneLineIsStudiedByOneCityAndOneBarracksTrainsOneGroup()
    {
        await Ask("research.php", "cid=101 lv=1 tid=1");
        Assert.Equal(Refusal.NotNow, (await Ask("research.php", "cid=101 lv=1 tid=1 gems=5 ilist=1")).Int("error_code"));
        // Study 8 is the one called too dear above, yet the answer is NotNow: the running study
        // counts before the price.
        Assert.Equal(Refusal.NotNow, (await Ask("research.php", "cid=101 lv=1 tid=8")).Int("error_code"));
        await Ask("train.php", "cid=101 type=2 quant=1 tid=1");
        Assert.Equal(Refusal.NotNow, (await Ask("train.php", "cid=101 type=2 quant=1 tid=1")).Int("error_code"));
        // Another number for the training opens no second place: the city has one barracks, and it
        // is busy.
        Assert.Equal(Refusal.NotNow, (await Ask("train.php", "cid=101 type=2 quant=1 tid=2")).Int("error_code"));
    }
}
