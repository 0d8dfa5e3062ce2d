/*
 * Turns the server's answer about one member into generals, heroes and troops, and shows them in
 * sections below his name and numbers. SetUIData takes the head from the member and the sections
 * from data, making each entry into an object with Knight, Hero or Troop; laying out and drawing
 * the sections is left to TroopSections.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A member of the alliance, and below him his generals, heroes and troops.</summary>
public sealed class OutpostAllianceDeploymentPanel : TroopSections
{
    public Button btnBack = null!;
    public Label playerIcon = null!, playerIconFrame = null!, playerName = null!, knightNum = null!, heroNum = null!, unitNum = null!;

    public Action? OnGoBack;

    public override void Init()
    {
        base.Init();
        btnBack.setNorAndActBG("button_back2_normal", "button_back2_down");
        btnBack.OnClick = () => OnGoBack?.Invoke();
    }

    public void SetUIData(HashObject data, AvaAllianceDeployment member)
    {
        OutpostAllianceDeploymentItem.ShowMember(member, playerIcon, playerIconFrame, playerName, knightNum, heroNum, unitNum);
        // A group missing from the answer becomes an empty one. Generals and troops are made from
        // the values alone, but a hero needs the key as well, for it holds his id.
        Show((data["knights"] ?? []).Select(entry => Knight(entry.Value)),
            (data["heroes"] ?? []).Select(entry => Hero(entry.Key, entry.Value)),
            [.. (data["units"] ?? []).Select(entry => Troop(entry.Value))]);
    }

    private static GeneralInfoVO Knight(HashObject told) => new()
    {
        knightName = _Global.GetString(told["knightName"]), knightId = _Global.INT32(told["knightId"]),
        knightLevel = _Global.INT32(told["knightLevel"]), cityOrder = _Global.INT32(told["cityOrder"]),
        isOtherKnight = true,
    };

    /// <summary>
    /// The id comes from the entry's key, while the field named ID gives the Type. The status is
    /// always Assigned and isn't read from the answer.
    /// </summary>
    private static HeroInfo Hero(string id, HashObject told) =>
        new(_Global.INT64(id), 0)
            { Type = _Global.INT32(told["ID"]), Level = _Global.INT32(told.At("levelInfo", "RENOWN_LEVEL")), Status = HeroStatus.Assigned, ISOtherHero = true };

    private static BarracksBase.TroopInfo Troop(HashObject told)
    {
        // Kept as text to build the keys: a unitId of 5 gives the picture ui_5 and the name key
        // unitName.u5, while typeId gets the number 5.
        var kind = _Global.GetString(told["unitId"]);
        return new() {
            typeId = _Global.INT32(told["unitId"]), owned = _Global.INT64(told["num"]),
            troopTexturePath = "ui_" + kind, troopName = Datas.getArString("unitName.u" + kind) };
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        lbLowerFrame.Draw();
        btnBack.Draw();
        playerIcon.Draw();
        playerIconFrame.Draw();
        playerName.Draw();
        knightNum.Draw();
        heroNum.Draw();
        unitNum.Draw();
        DrawSections();
        Gui.Current.EndGroup();
    }
}
