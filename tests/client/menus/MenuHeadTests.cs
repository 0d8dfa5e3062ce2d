namespace Highmarch.Client.Tests;

public sealed class MenuHeadTests : MenuTest
{
    private readonly MenuHead head;

    public MenuHeadTests()
    {
        head = Stage.Objects.Make("parts/MenuHead")!.Get<MenuHead>()!;
        head.Init();
    }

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
        player["gems"] = new HashObject(90);
        head.updateGold();
        Assert.Equal("90", head.l_gem.txt);
    }
}
