/*
 * Checks the head shared by screens: its title and stars, the button on its left and the gem
 * counts. Each test gets a fresh head, made from the parts/MenuHead file and readied with Init.
 * The gem tests write the player into the seed first and then call the head, which takes its
 * numbers from there.
 */
namespace Highmarch.Client.Tests;

public sealed class MenuHeadTests : MenuTest
{
    private readonly MenuHead head;

    public MenuHeadTests()
    {
        head = Stage.Objects.Make("parts/MenuHead")!.Get<MenuHead>()!;
        head.Init();
    }

    /// <summary>
    /// The first star moves the title 15 to the right and each further one 7, half the distance
    /// between two stars: 170, 185, 192, 199.
    /// </summary>
    [Theory]
    [InlineData(0, 170, "")]
    [InlineData(1, 185, "1")]
    [InlineData(2, 192, "12")]
    [InlineData(3, 199, "123")]
    public void StarsStandBesideTheTitle(int prestige, float x, string stars)
    {
        head.setTitle("Castle", 5, prestige);
        Assert.Equal($"Castle ({Datas.getArString("Common.Lv")}5)", head.getTitle());
        Assert.Equal(x, head.l_title!.rect.X);
        Assert.Equal(stars, (head.l_star1!.visible ? "1" : "") + (head.l_star2!.visible ? "2" : "") + (head.l_star3!.visible ? "3" : ""));
        // Star 1 stands furthest right. The distances hold from the first star on, also for stars
        // that are still hidden.
        if (prestige > 0) Assert.Equal((14f, 14f), (head.l_star1.rect.X - head.l_star2.rect.X, head.l_star2.rect.X - head.l_star3.rect.X));
    }

    [Fact]
    public void AnActionOfTheScreenTakesTheWayBacksPlace()
    {
        head.leftHandler = () => Diary.Write("left");
        Assert.Equal((true, false), (head.btn_left!.visible, head.btn_back!.visible));
        head.btn_left.Click();
        Assert.Equal("left", Diary.Read());
        head.leftHandler = null;
        Assert.Equal((false, true), (head.btn_left.visible, head.btn_back.visible));
        var picture = head.btn_back.mystyle.Normal.Background;
        // A number without a motif leaves the picture as it was.
        head.setBackButtonMotif(7);
        Assert.Same(picture, head.btn_back.mystyle.Normal.Background);
        head.setBackButtonMotif(MenuHead.BACK_BUTTON_MOTIF_ARROW);
        Assert.NotSame(picture, head.btn_back.mystyle.Normal.Background);
    }

    [Fact]
    public void GemsFollowTheSeed()
    {
        var player = new HashObject { ["gems"] = new HashObject(120) };
        GameMain.Instance.getSeed()["player"] = player;
        head.updateGold();
        Assert.Equal("120", head.l_gem!.txt);
        // Changed on the object that was put into the seed, without setting the player again;
        // updateGold has to read it anew.
        player["gems"] = new HashObject(90);
        head.updateGold();
        Assert.Equal("90", head.l_gem.txt);
    }

    [Fact]
    public void TheStoreTellsOfWhatTheBalanceIsMade()
    {
        // The 120 gems include the 20 shadow gems, so the button shows 120 - 20 = 100 and 20.
        GameMain.Instance.getSeed()["player"] = new HashObject { ["gems"] = new HashObject(120), ["shadowGems"] = new HashObject(20) };
        (head.l_offerGemsTitle, head.l_offerGems, head.btn_gemsInfoButton) = (Make<Label>(), Make<Label>(), Make<Button>());
        head.l_offerGems.rect.X = 100;
        head.offerGemsDataSet();
        Assert.Equal(("120", "(100 + 20)", true), (head.l_offerGems.txt, head.btn_gemsInfoButton.txt, head.btn_gemsInfoButton.visible));
        // The number moves behind its title: six letters would put it at 100 + 60 + 5 = 165.
        Assert.Equal(100 + 10 * head.l_offerGemsTitle.txt.Length + 5, head.l_offerGems.rect.X);   // letters are 10 wide here
        // "120" takes 30 and a gap of 5 follows; the button is as wide as the ten characters of
        // "(100 + 20)".
        Assert.Equal((head.l_offerGems.rect.X + 30 + 5, 100f), (head.btn_gemsInfoButton.rect.X, head.btn_gemsInfoButton.rect.Width));
        Assert.Equal((false, false), (head.l_gem!.visible, head.btn_getmore!.visible));
        GameMain.Instance.getSeed()["player"]!["shadowGems"] = new HashObject(0);
        // Without shadow gems there is nothing to break down, so the button goes.
        head.UpdateGemsInfoButton();
        Assert.False(head.btn_gemsInfoButton.visible);

        static T Make<T>() where T : Highmarch.Engine.Component, new() => new Highmarch.Engine.SceneObject("part").Add<T>();
    }
}
