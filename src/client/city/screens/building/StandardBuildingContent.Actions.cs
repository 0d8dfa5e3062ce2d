namespace Highmarch.Client;

// What the buttons do. After each request but the instant one, the player is back in the city.
public sealed partial class StandardBuildingContent
{
    private const int DestroyItem = Constant.ItemId.BatteringRam;

    private static MenuMgr Menus => MenuMgr.Instance;

    /// <summary>Takes the name of an action; anything else is ignored.</summary>
    public void callStausAction(object? param)
    {
        if (buildingInfo is not { } info) return;
        var building = Building.Instance;
        switch (param as string)
        {
            case ACTION_CANCEL:
                Menus.Ask(Question("Confirm_Cancel", () => ThenToTheCity(() => building.cancelAction(info.curLevel, info.slotId))) with
                {
                    Confirm = "Common.Confirm", Cancel = "Common.Close",
                }).setCurNotificationType(1);
                break;
            case ACTION_INSTANTBUILD:
                WarnOfWhatEnds(info, () => building.instantBuild(info.typeId, info.curLevel, info.slotId, InstantOffer.ResourceGems(info)));
                break;
            case ACTION_UPGRADE:
                WarnOfWhatEnds(info, () => ThenToTheCity(() => building.upgradeAction(info.typeId, info.curLevel, info.slotId)));
                break;
            case ACTION_SPEEDUP when RunningBuild.Job is { } job:
                Menus.PushMenu("SpeedUpMenu", job, "trans_zoomComp");
                break;
            case ACTION_BUILD:
                ThenToTheCity(() => building.buildAction(info.typeId, info.curLevel, info.slotId));
                break;
            case ACTION_PRESTIGE:
                WarnOfWhatEnds(info, () => Menus.PushMenu("PrestigeConfirmMenu", info, "trans_zoomComp"));
                break;
        }
    }

    /// <summary>
    /// The castle's fifth level ends the protection of new rulers. A field that is raised while a feast or a song keeps people who would leave else
    /// stops all fields when that is over.
    /// </summary>
    internal static void WarnOfWhatEnds(Building.BuildingInfo info, Action go)
    {
        var end = _Global.INT64(GameMain.Instance.getSeed().At("player", "beginnerProtectionExpireUnixTime"));
        var question = info is { slotId: 0, curLevel: BuildRules.CastleThatStandsAlone - 1 } && GameMain.unixtime < end ? Question("CastleUpgrade", GoOn)
            : Building.IsFieldBuilding(info.typeId) && WhatTheTaxLeavesTo(info) is { } text ? new(text, GoOn) { StaysOpen = true }
            : null;
        if (question == null) go();
        else Menus.Ask(question);

        void GoOn()
        {
            Menus.PopMenu("");
            go();
        }
    }

    /// <summary>How many people there will be, when that is too few for the field's next level; null when they are enough.</summary>
    private static string? WhatTheTaxLeavesTo(Building.BuildingInfo info)
    {
        var resources = Resource.Instance;
        var needed = resources.populationLabor(info.cityId) + BuildRules.FieldLabor(info.curLevel + 1) - BuildRules.FieldLabor(info.curLevel);
        return resources.AtTax(resources.taxRate(info.cityId), info.cityId).People < needed ? resources.TellTax(resources.taxRate(info.cityId), needed, info.cityId) : null;
    }

    /// <summary>Removal over time; a part of the costs comes back.</summary>
    private void callDestory()
    {
        if (buildingInfo is not { } info || !MayFall(info, "DeconstructBuilding.DeconstructInvalid")) return;
        Menus.Ask(Removal(info, "Confirm_Destory", () => ThenToTheCity(() => Building.Instance.deleteAction(info.typeId, info.curLevel, info.slotId))));
    }

    /// <summary>Asks whether the building is to be removed at once, which takes an item.</summary>
    private void callDesconstruct()
    {
        if (buildingInfo is not { } info) return;
        if (MyItems.Instance.countForItem(DestroyItem) == 0)
        {
            ErrorMgr.Instance.PushError("", Datas.getArString("ModalBuildDemolish.DestroyDesc"), true, Datas.getArString("Common.Buy"),
                () => InventoryMenu.Open(0, 0));
            Menus.PopMenu("");
        }
        else if (MayFall(info, "ModalBuildDemolish.CannotDetroyWithOthers"))
            Menus.Ask(Removal(info, "Confirm_Demolish", () => ThenToTheCity(() => Building.Instance.destructAction(info.slotId))));
    }

    /// <summary>Says why not, except for the wall, which just stays.</summary>
    private static bool MayFall(Building.BuildingInfo info, string whileBuilding)
    {
        var reason = info.queueStatus != null || info.isOtherUpgrade ? whileBuilding
            : info.typeId == Constant.Building.EMBASSY && Alliance.Instance.hasAllianceInSeed() ? "ModalBuildDemolish.EmbassyWithAlliance"
            : null;
        if (reason != null) ErrorMgr.Instance.PushError("", Datas.getArString(reason));
        return reason == null && info.typeId != Constant.Building.WALL;
    }

    private static void ThenToTheCity(Action request)
    {
        request();
        Menus.SwitchMenu("MainChrom", null);
    }

    /// <summary>With a cottage people go, and when too few stay all fields of the city stand still.</summary>
    private static Question Removal(Building.BuildingInfo info, string text, Action yes)
    {
        var question = Question(text, yes);
        var needed = Resource.Instance.populationLabor(info.cityId);
        return info.typeId != Constant.Building.VILLA || Resource.Instance.PeopleWithout(info.curLevel, info.cityId) >= needed ? question
            : question with { Text = question.Text + " " + Datas.getArStringWithParams("OpenPalace.TaxStopsFields", _Global.NumFormat(needed)), Shape = QuestionShape.Fitted };
    }

    /// <summary>A question that stays open until the way back to the city closes it.</summary>
    private static Question Question(string text, Action yes) => new(Text(text), yes) { Shape = QuestionShape.Low, StaysOpen = true };
}
