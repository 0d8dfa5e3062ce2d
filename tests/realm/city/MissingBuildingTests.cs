/*
 * Runs the whole game client against a test realm and tries four things that each need a building
 * the new city lacks. Every attempt must raise an error dialog whose button leads to the build
 * menu for just that building, back in the city scene. The loop closes the menu after each
 * attempt, so that the next starts from a clean screen.
 */
using Highmarch.Client;
using Highmarch.Tests;

namespace Highmarch.Realm.Tests;

/// <summary>A new ruler has a castle and an academy, and tries all the same what takes more.</summary>
public sealed class MissingBuildingTests
{
    [Fact]
    public void WhatABuildingIsMissingForLeadsToIt()
    {
        using var test = new TestRealm();
        using var game = new RunningGame(test);
        game.UntilCity();
        var gui = game.Stage.Gui!;
        // The texts drawn are compared further down, which needs the recording to be on.
        gui.Recording = true;
        foreach (var (attempt, type) in new (Action, int)[]
        {
            (() => TileInfoPopUp.checkMarch(Constant.MarchType.ATTACK), Constant.Building.RALLY_SPOT),
            (() => GameMain.Instance.SetMarchData(new((404, 402), Constant.MarchType.ATTACK)), Constant.Building.GENERALS_QUARTERS),
            (MenuMgr.Instance.mainChrom!.OpenBarrack, Constant.Building.BARRACKS),
            (() => MenuMgr.Instance.mainChrom!.openAlliance(null), Constant.Building.EMBASSY),
        })
        {
            if (type == Constant.Building.RALLY_SPOT)
            {
                GameMain.Instance.loadLevel(GameMain.WORLD_SCENCE_LEVEL);        // he stands before a tile of the map
                game.Play(2);
            }
            attempt();
            game.Play(1);
            // Setting the march data is not yet refused here; the missing building comes to light
            // when the march is sent.
            if (type == Constant.Building.GENERALS_QUARTERS)
            {
                MarchDataManager.Instance.SendMarch();
                game.Play(1);
            }
            Assert.True(ErrorMgr.Instance.IsShowError());
            new Pointer(game.Stage, 1 / 30f).ClickOn(Datas.getArString("ModalBuild.ManualBuild"));
            game.Play(2);
            Assert.False(ErrorMgr.Instance.IsShowError());
            Assert.Equal("CreatBuilding", MenuMgr.Instance.GetCurMenuName());
            // This matters most for the first attempt, which began on the world map.
            Assert.Equal(GameMain.CITY_SCENCE_LEVEL, GameMain.Instance.curSceneLev());
            Assert.Contains(gui.Drawn, it => it.Text == Datas.getArString("buildingName.b" + type));
            MenuMgr.Instance.PopMenu("");
            game.Play(1);
        }
        Assert.Empty(game.Faults);
    }
}
