/*
 * Shows one world in a list and lets the player go into it. SetRowData keeps the WorldInfo and
 * fills the labels; the button then leads through ReturnWorld, which asks first for a test world,
 * to EnterNewWorld and, once signup has answered, to SwitchWorldOk. The world the player is in
 * shows its sign instead of the button.
 */
using System.Globalization;

namespace Highmarch.Client;

/// <summary>A world, and the way into it.</summary>
public sealed class WorldItem : ListItem
{
    public Label playerName = null!, time = null!, curWorld = null!, population = null!, capactityPre = null!;
    /// <summary>The sign at the world in which the player is.</summary>
    public Label lbManHere = null!;
    public Label? back, seperateLine;

    private WorldInfo? worldInfo;

    public override void Init()
    {
        base.Init();
        useGroupDraw = false;
        curWorld.txt = Datas.getArString("Common.CurrentWorld");
        icon?.setBackground("w_51_4_1", TextureType.MAP17D3A_TILE);
        lbManHere.setBackground("Landmarks", TextureType.DECORATION);
        btnSelect!.OnClick = ReturnWorld;
    }

    public override void SetRowData(object? data)
    {
        if (data is not WorldInfo world) return;
        worldInfo = world;
        // The name is drawn as plain text, so tags inside it show as characters and don't style
        // it.
        playerName.mystyle.RichText = false;
        title!.SetTextClip(world.worldName);
        playerName.SetTextClip(world.playerName);
        time.txt = world.worldDate;
        // A null player name is taken to mean that the player has no ruler in that world, so the
        // button reads Common.Create.
        btnSelect!.txt = Datas.getArString(world.playerName != null ? "Common.Return" : "Common.Create");
        Crowd.Show(capactityPre, population, world.population);
        foreach (var part in (Label[])[curWorld, lbManHere]) part.SetVisible(world.IsCurrent);
        btnSelect.SetVisible(!world.IsCurrent);
    }

    /// <summary>Writes the player's name anew: he may have got another one.</summary>
    public override void UpdateData()
    {
        // The path is players, then u with the player's id, then n. Rows of other worlds keep the
        // name that SetRowData gave them.
        if (worldInfo is { IsCurrent: true })
            playerName.SetTextClip(_Global.GetString(GameMain.Instance.getSeed().At("players", "u" + Datas.Instance.tvuid().ToString(CultureInfo.InvariantCulture), "n")));
    }

    private void ReturnWorld()
    {
        if (worldInfo is not { } world) return;
        if (!world.isTest)
        {
            EnterNewWorld(world);
            return;
        }
        MenuMgr.Instance.Ask(new(Datas.getArString("SpeciallWorld.Entrance_Desc"), () => EnterNewWorld(world))
        {
            Title = Datas.getArString("SpeciallWorld.Entrance_Title"), Shape = QuestionShape.OfTestWorld,
        });
    }

    private static void EnterNewWorld(WorldInfo world) => VeskNet.signup(world.worldId, _ => SwitchWorldOk(world), null);

    private static void SwitchWorldOk(WorldInfo world)
    {
        // The logout is reported while the old world id is still set; restartGame comes last, so
        // it starts with the new one.
        AnalyticsManager.Instance.EndTimeTrackEvent("logout");
        NativeCaller.RoleLogout(_Global.GetString(Datas.Instance.tvuid()));
        Datas.Instance.setWorldid(world.worldId);
        GameMain.Instance.restartGame();
    }

    public override void Draw()
    {
        if (!visible) return;
        Highmarch.Engine.Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject?>)[back, icon, capactityPre, population, title, playerName, time, seperateLine, curWorld, lbManHere, btnSelect]) part?.Draw();
        Highmarch.Engine.Gui.Current.EndGroup();
    }
}
