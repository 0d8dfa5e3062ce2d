/*
 * Checks that an order counts once, however often its request arrives. A test sends an order with
 * Ask, or with Lose, which has the answer cut short. It then sends it again, either through
 * AskAgain or through Copy, which posts the very same packet without asking the client for a new
 * one. The ruler's belongings are compared as text through State before and after. A repeat must
 * leave them unchanged and still bring an answer, while a new order, even with the same words,
 * must change them.
 */
using System.Text;
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Orders whose answer was lost, and which the client sends once more.</summary>
public sealed class RepeatTests : ArmyTest
{
    /// <summary>
    /// The tid in here is 1, so a test that needs other trainings beside this one gives them other
    /// places, such as 2 and 3.
    /// </summary>
    private const string Training = "cid=101 type=2 quant=10 items=0 tid=1";

    private static readonly string[] Belongings = ["player", "items", "units", "training_queue", "queue_tch", "queue_con", "buildings", "playerRecipe"];

    /// <summary>
    /// Read afresh from the ruler at each use, so a test has to keep the value in a variable before
    /// it acts. A part that he doesn't have yet counts as an empty one.
    /// </summary>
    private string State => string.Join('\n', Belongings.Select(part => ReplyText.Of(Theirs[part] ?? new HashObject())));

    /// <summary>
    /// The order itself is carried out and only its answer is lost. The exception is awaited here
    /// because a test that got its answer after all would prove nothing about repeats.
    /// </summary>
    private async Task Lose(string endpoint, string order)
    {
        Test.Realm.Troubles.Make(endpoint, Trouble.CutShort);
        await Assert.ThrowsAnyAsync<Exception>(() => Ask(endpoint, order));
    }

    [Theory]
    [InlineData("train.php", Training, "trainingId")]
    [InlineData("buyItemBatch.php", "iid=2 buyitemamount=3", "amount")]
    [InlineData("recipeCraft.php", "cityId=101 recipeId=1", "recipeId")]
    [InlineData("speedupUseGems.php", "cid=101 act=4 gems=1 ilist=1", "resmicrotime")]
    [InlineData("construct.php", "cid=101 pos=20 lv=1 type=5", "buildingId")]
    public async Task TheyAreCarriedOutAndPaidOnceAndAnswered(string endpoint, string order, string told)
    {
        Build(21, 13);
        // Gems can only shorten a queue that has something in it, so two trainings go in first, at
        // places 2 and 3. They come before the first look at State, so that the change seen later
        // is due to the speedup alone.
        if (endpoint == "speedupUseGems.php")
            for (var place = 2; place < 4; place++) await Ask("train.php", $"cid=101 type=2 quant=4 items=0 tid={place}");
        var before = State;
        await Lose(endpoint, order);
        var after = State;
        // Shows that the lost order was carried out. Without this the comparisons below would also
        // hold for an order that did nothing.
        Assert.NotEqual(before, after);
        for (var i = 0; i < 2; i++)
        {
            Assert.True((await AskAgain(endpoint, order)).Contains(told));
            Assert.Equal(after, State);
        }
        // Only these two are given once more as new orders with the same words.
        if (endpoint is not ("buyItemBatch.php" or "recipeCraft.php")) return;
        await Ask(endpoint, order);
        Assert.NotEqual(after, State);      // an order of its own, alike by chance
    }

    /// <summary>Nobody knows then how it was answered, so the client starts again and sees what came of it; what never arrived before is an order like any other.</summary>
    [Fact]
    public async Task WhoTriesAgainAfterARestartOfTheRealmPaysOnce()
    {
        await Lose("buyItemBatch.php", "iid=2 buyitemamount=1");
        var after = State;
        Test.Restart();
        Client = new(Client, Test.Realm.SubDomain);
        // The first purchase has been made, but its answer is gone with the restart. The repeat
        // gets Reload and buys nothing.
        Assert.Equal(Refusal.Reload, (await AskAgain("buyItemBatch.php", "iid=2 buyitemamount=1")).Int("error_code"));
        Assert.Equal(after, State);
        await Ask("buyItemBatch.php", "iid=2 buyitemamount=1");
        // One from the lost order and one from the order after the reload. The refused repeat in
        // between adds none, or there would be 3.
        Assert.Equal(2, Theirs.Int("items", "i2"));
    }

    /// <summary>A line may send a request twice and deliver the second answer. The player must not be sent to the beginning for that, nor miss any news.</summary>
    [Theory]
    [InlineData("getSeed.php", "")]
    [InlineData("updateSeed.php", "")]
    [InlineData("buyItemBatch.php", "iid=2 buyitemamount=1")]
    [InlineData("buyItemBatch.php", "iid=2 buyitemamount=0")]
    public async Task ACopyThatComesAtOnceIsToldTheSame(string endpoint, string order)
    {
        await Seen();
        // Written straight into the state, so that the count of gems which the copy tells can be
        // held against a known present value.
        Theirs.Set(450, "player", "gems");
        var told = Text(await Ask(endpoint, order));
        var (before, (_, packet)) = (State, Client.Sent);
        Test.Clock.Pass(1);
        var copy = await Copy(endpoint, packet);
        // The purchase of 0 is refused and has no such line, so only its text and the state are
        // compared.
        if (told.Contains("\"ok\":true", StringComparison.Ordinal)) Assert.Equal(Theirs.Int("player", "gems"), copy.Int("owned", "counts", "gems"));
        Assert.Equal((told, before), (Text(copy), State));

        // What he owns is told as it is by now.
        static string Text(HashObject reply)
        {
            // The part is removed from a copy, so the reply that was handed in keeps it.
            var same = Tree.Copy(reply);
            same.Remove("owned");
            return ReplyText.Of(same);
        }
    }

    /// <summary>The line broke, and something on the way sends the same once more.</summary>
    [Theory]
    [InlineData("getSeed.php", "", 0)]
    [InlineData("buyItemBatch.php", "iid=2 buyitemamount=1", 0)]
    [InlineData("buyItemBatch.php", "iid=2 buyitemamount=0", Refusal.BadRequest)]
    [InlineData("updateSeed.php", "", 0)]
    public async Task ACopyOfWhatWasLostIsAnswered(string endpoint, string order, int code)
    {
        await Seen();
        // Given after Seen, so it is news that the lost answer should have brought. The copy has
        // to bring it instead.
        Test.Change(player => player.GiveItem(3, 5));
        await Lose(endpoint, order);
        var reply = await Copy(endpoint, Client.Sent.Packet);
        // An answered copy tells the present count of item 3. With a refusal 0 is expected, as no
        // counts come with it.
        Assert.Equal((code, code == 0 ? Theirs.Int("items", "i3") : 0), (reply.Int("error_code"), reply.Int("owned", "counts", "i3")));
    }

    [Fact]
    public async Task ACopyOfWhatFoundTheDiskFullIsToldSoAndALateOneIsRefused()
    {
        // Whatever is written to /dev/full fails for want of space, so the next turn can't be
        // saved. The link has to be there before the order is sent.
        File.CreateSymbolicLink(Test.Realm.Files.NextTurn + ".new", "/dev/full");
        Assert.Equal(Refusal.NoSpace, (await Ask("buyItemBatch.php", "iid=2 buyitemamount=1")).Int("error_code"));
        var (endpoint, packet) = Client.Sent;
        Assert.Equal(Refusal.NoSpace, (await Copy(endpoint, packet)).Int("error_code"));
        // At once the copy hears the same refusal as the first. After 31 seconds it gets Reload
        // instead, and in neither case is anything bought.
        Test.Clock.Pass(31);
        Assert.Equal((Refusal.Reload, 0), ((await Copy(endpoint, packet)).Int("error_code"), Theirs.Int("items", "i2")));
    }

    /// <summary>
    /// Goes round Ask and posts the packet as it was sent, so the realm can't tell it from the
    /// first. The answer therefore has to be deciphered and parsed here.
    /// </summary>
    private async Task<HashObject> Copy(string endpoint, Dictionary<string, string> packet) =>
        JSONParse.ParseStatic(Encoding.ASCII.GetString(Test.Realm.Cipher.Decipher(Encoding.ASCII.GetString(await Client.Post(endpoint, packet)))))!;

    [Fact]
    public async Task AnotherOrderUnderTheSameNumberIsANewOne()
    {
        Build(21, 13);
        await Ask("train.php", Training);
        // Same number, but other words: 11 instead of 10, and place 2. Were the number alone to
        // decide, this would get the answer to the first training and t2 would stay empty.
        await AskAgain("train.php", "cid=101 type=2 quant=11 items=0 tid=2");
        Assert.Equal((10, 11), (Theirs.Int("training_queue", "c101", "t1", "quant"), Theirs.Int("training_queue", "c101", "t2", "quant")));
    }

    [Fact]
    public async Task AClientThatStartsCountsAnew()
    {
        for (var i = 0; i < 2; i++)
        {
            await RestartClient();
            await Ask("buyItemBatch.php", "iid=2 buyitemamount=1");
        }
        // Both purchases count, although each was the first order of a client that had just
        // started.
        Assert.Equal((2, 490), (Theirs.Int("items", "i2"), Theirs.Int("player", "gems")));
    }

    /// <summary>The player may think for a while before he presses the button. Meanwhile news come, and he counts the price off after them.</summary>
    [Fact]
    public async Task TheAnswerTellsTheTimeThatIsLeftAndTheNewsTellEverythingOnceMore()
    {
        await Seen();
        await Lose("research.php", "cid=101 lv=1 tid=1");
        await Ask("updateSeed.php");
        // The news before has told it already, so it is left out here. That makes its return at
        // the end a sign that everything is told again.
        Assert.False((await Ask("updateSeed.php")).Contains("beginnerProtectionExpireUnixTime"));
        Test.Clock.Pass(10);
        // Asked 10 seconds after the order, the repeat must tell what is left of the time by now,
        // not the full time of the lost answer.
        Assert.InRange((await AskAgain("research.php", "cid=101 lv=1 tid=1", 3)).Int("timeNeeded"), 18, 20);
        Assert.True((await Ask("updateSeed.php")).Contains("beginnerProtectionExpireUnixTime"));
    }

    [Fact]
    public async Task OnlyTheLastAreKnown()
    {
        // Three times as many orders as are kept, so that older answers must have been dropped.
        for (var i = 0; i < 3 * LastAnswers.Most; i++) await Ask("buyItemBatch.php", "iid=1 buyitemamount=1");
        Assert.Equal(LastAnswers.Most, Test.Realm.Players.Find(1)!.LastAnswers.Count);
    }
}
