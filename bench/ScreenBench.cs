using Highmarch.Client;
using Highmarch.Client.Tests;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Bench;

/// <summary>A frame of screens as they are shown alone. Aim: a few milliseconds, and nothing allocated while no second passes.</summary>
public static class ScreenBench
{
    public static Action Building() => Frame("StandardBuilding", "builders busy");
    public static Action NewBuildings() => Frame("CreatBuilding", "full");
    public static Action Overlay() => Frame("MainChrom", "busy");
    public static Action SpeedUp() => Frame("SpeedUpMenu", "full");

    public static Action Deployment() => Frame("NewCastleMenu", "deploying");
    public static Action Defence() => Frame("NewCastleMenu", "defence");
    public static Action Hospital() => Frame("HospitalMenu", "healing");
    public static Action Healing() => Frame("HospitalHealPopMenu", "full");

    /// <summary>A step of a slider: costs, time and price are reckoned anew. Aim: well below a tenth of a millisecond.</summary>
    public static Action HealingSlider()
    {
        Healing();
        var menu = (HospitalHealPopMenu)MenuMgr.Instance.getMenu("HospitalHealPopMenu")!;
        var count = 0;
        return () =>
        {
            menu.Rows[0].selectCount = count = (count + 1) % 1200;
            menu.CalcCost();
        };
    }

    public static Action BarracksList() => Frame("BarrackMenu", "full");
    public static Action Training() => Frame("BarrackMenu", "training");
    public static Action TrainPage() => Frame("BarrackMenu", "train page");
    public static Action Wall() => Frame("WallMenu", "full");

    /// <summary>A step of the slider: the time is reckoned anew.</summary>
    public static Action TrainSlider()
    {
        TrainPage();
        var page = ((BarrackMenu)MenuMgr.Instance.getMenu("BarrackMenu")!).menuTrainTroop;
        var count = 0;
        return () =>
        {
            page.slider.valueChangedFunc!(count = (count + 1) % 300);
            page.Update();
        };
    }

    /// <summary>After an order: what each kind takes.</summary>
    public static Action TroopNeeds()
    {
        BarracksList();
        var menu = MenuMgr.Instance.getMenu("BarrackMenu")!;
        return () => menu.handleNotification(Constant.Notice.Train, null);
    }

    public static Action DungeonHall() => Frame("AllianceBossListMenu", "full");
    public static Action DungeonDen() => Frame("AllianceBossMenu", "full");

    public static Action Academy() => Frame("AcademyBuilding", "studying");
    public static Action Technology() => Frame("TechnologyUpgrate", "another is being raised");
    public static Action Workshop() => Frame("WorkShopMenu", "full");

    /// <summary>Once a second: which of the workshop's tabs hold something that can be made.</summary>
    public static Action WorkshopMarks()
    {
        Workshop();
        var menu = (WorkShopMenu)MenuMgr.Instance.getMenu("WorkShopMenu")!;
        return () =>
        {
            GameMain.unixtime++;
            menu.Update();
        };
    }

    /// <summary>The wavering sorceress of the gamble, on one of the cores that share a frame.</summary>
    public static Action Sorceress() => Frame("Effects", "sorceress");

    public static Action WarOverlay() => Frame("AvaMainChrome", "twelve marches");

    public static Action Outpost() => Frame("OutpostMenu", "troops");

    /// <summary>News of 16 knights, 30 heroes and 28 kinds of troops. Aim: 10 ms.</summary>
    public static Action OutpostNews()
    {
        Crowd(out var page);
        return () => page.HandleNotification(Constant.Notice.AvaUnitsRefreshed, null);
    }

    /// <summary>The same crowd under a finger. Ninety-nine of a hundred frames must be there within 16.6 ms.</summary>
    public static Action OutpostDragged()
    {
        var frame = Crowd(out var page);
        page.HandleNotification(Constant.Notice.AvaUnitsRefreshed, null);
        return Dragged(frame, 600, 180);
    }

    private static Action Crowd(out OutpostTabMyTroops page)
    {
        var frame = Outpost();
        var units = GameMain.Ava.Units;
        page = ((OutpostMenu)MenuMgr.Instance.getMenu("OutpostMenu")!).tabControl.Items.OfType<OutpostTabMyTroops>().Single();
        var there = new PBMsgAVATroop();
        for (var i = 1; i <= 28; i++) there.units.Add(new() { unitId = i, num = 1000 * i });
        for (var i = 1; i <= 16; i++) there.knights.Add(new() { knightId = i, knightName = _Global.GetString(i), cityOrder = 1, knightLevel = i });
        units.OnGetAvaUnitsOk(there);
        units.GetHeroList().AddRange(Enumerable.Range(1, 30).Select(i => new HeroInfo(i, 0) { Type = 101, Level = i, Status = HeroStatus.Assigned }));
        return frame;
    }

    /// <summary>At rest, and while it turns and waits for its prize. Ninety-nine of a hundred frames must be there within 16.6 ms.</summary>
    public static Action FortuneWheel() => Frame("WheelGameTurnplate", "full");

    public static Action FortuneWheelTurning()
    {
        var frame = Frame("WheelGameTurnplate", "full");
        MenuMgr.Instance.getMenu<WheelGameTurnplate>()!.priv_turnRound(15);
        return frame;
    }

    public static Action MonsterAtTheGate() => Frame("MonsterMenu", "full");

    public static Action AlliancePage() => Frame("AllianceMenu", "full");
    public static Action AllianceSkills() => Frame("AllianceSkillMenu", "full");
    public static Action Chat() => Frame("ChatMenu", "alliance");
    public static Action Mailbox() => Frame("EmailMenu", "full");

    /// <summary>Forty-nine messages under a finger. Ninety-nine of a hundred frames must be there within 16.6 ms.</summary>
    public static Action AllianceWallDragged() => Dragged("AllianceMenu", "wall", 1500);
    public static Action AllianceMembersDragged() => Dragged("AllianceMenu", "members", 200);
    public static Action AllianceRankingDragged() => Dragged("AllianceMenu", "ranking", 200);
    public static Action AllianceMeritsDragged() => Dragged("AllianceMenu", "merits", 200);

    public static Action GearDragged() => Dragged("GearMenu", "two hundred pieces", 200, 835, 100);
    public static Action RelicsDragged() => Dragged("HeroRelicWarehouseMenu", "a thousand", 200);
    public static Action HeroesDragged() => Dragged("HeroCollect", "full", 200);
    public static Action RallyDragged() => Dragged("ReportSheet", "thirty in a rally", 200);
    public static Action Gear() => Frame("GearMenu", "two hundred pieces");
    public static Action Relics() => Frame("HeroRelicWarehouseMenu", "a thousand");

    private static Action Dragged(string screen, string state, int frames, float middle = 600, float reach = 180) => Dragged(Frame(screen, state, frames), middle, reach);

    private static Action Dragged(Action frame, float middle, float reach)
    {
        var (y, way, input) = (middle, -9f, Stage.Current.Input);
        return () =>
        {
            if (Math.Abs(y - middle) > reach) way = -way;
            input.HeldBits = 1;
            input.Pointer = new(300, y += way);
            frame();
        };
    }

    private static Action Frame(string screen, string state, int before = 120)
    {
        var stage = new TestStage().Stage;
        ContentObjects.Prepare(stage, new PaintedPictures().Find);
        stage.Gui = new(new SkiaPainter());
        var surface = SKSurface.Create(new SKImageInfo(640, 960));
        ScreenStates.Show(screen, state);
        for (var i = 0; i < before; i++) stage.Step(0.02f, surface.Canvas);
        return () => stage.Step(0.02f, surface.Canvas);
    }
}
