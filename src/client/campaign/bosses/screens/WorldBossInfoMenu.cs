/*
 * Shows a tapped world monster with its possible drops, and follows it while the menu is open.
 * WorldBossInfoMenu2 is the menu: it takes the pushed message, fills the drop list and holds
 * WorldBossInfoMenu, the panel with health, mood and buttons. In each Update it looks the beast up
 * in WorldBossController, and passes newer data to OnShow or marks the beast as gone.
 * WorldBossDropItem draws one drop.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What is known of a world monster: its health, its mood, where it stands and which side it shows the player's city.</summary>
public sealed class WorldBossInfoMenu : ComposedUIObj
{
    private const float BarWidth = 320;
    private const int Dead = 0, Calm = 1, Angry = 2, Weak = 3;
    /// <summary>
    /// Set by WorldBossInfoMenu2 when the controller no longer knows the beast.
    /// </summary>
    public const int Gone = 4;

    public Label bg = null!, bossName = null!, currentBlood = null!, sliderBottom = null!, sliderTop = null!,
        img = null!, endTime = null!, des = null!, point = null!, direction = null!, dropTip = null!;
    public Button attackBtn = null!, helpBtn = null!, closeBtn = null!, marchShareBtn = null!;

    /// <summary>
    /// Kept from the last OnShow, since Attack and MarchShare need the place after the message has
    /// been handled.
    /// </summary>
    public int x, y, bossId;

    private DataTable.WorldBoss? gds_worldboss;

    public override void Init()
    {
        base.Init();
        (attackBtn.OnClick, helpBtn.OnClick, closeBtn.OnClick, marchShareBtn.OnClick) = (Attack, OpenHelp, close, MarchShare);
        (attackBtn.txt, dropTip.txt) = (Datas.getArString("Common.Attack"), Datas.getArString("WorldBoss.AttackBoss_Text1"));
    }

    public override void OnShow(object? data)
    {
        // Anything else, null too, leaves the panel as it was.
        if (data is not PBMsgWorldBossSocket boss) return;
        (bossId, x, y) = (boss.bossId, boss.xCoord, boss.yCoord);
        // Must come before SetBossState, which takes the mood's words from this row. Without a row
        // the name falls back to a general one and the description stays empty.
        gds_worldboss = GameMain.GdsManager.GetGds<GDS_WorldBoss>()?.GetItemById(boss.bossTypeId);
        currentBlood.txt = boss.HealthText;
        // blood counts in ten-thousandths of full health: 4321 gives 0.4321 of 320, a bar about
        // 138 wide. The clamp keeps values beyond either end inside the frame.
        sliderTop.rect.Width = Math.Clamp(boss.blood / 10000f, 0, 1) * BarWidth;
        bossName.txt = Datas.getArString(gds_worldboss?.Boss_name ?? "WorldBoss.BossUnit_Text1");
        point.txt = $"({Text(x)},{Text(y)})";
        SetBossState(boss.status);
        var city = GameMain.Instance.GetCityInfo(GameMain.Instance.getCurCityId());
        direction.txt = Datas.getArString(boss.IsHitInFront(_Global.INT32(city?["a2"]), _Global.INT32(city?["a3"])) ? "WorldBoss.AttackBoss_Text8" : "WorldBoss.AttackBoss_Text9");
    }

    public void SetBossState(int status)
    {
        // A dead beast shares the calm one's words but has its own picture. Gone has no arm and
        // takes the last one, whose empty picture name keeps the picture and words already shown.
        var (picture, words, icon) = status switch
        {
            Dead => ("boss_dead", gds_worldboss?.drama_normal, ""), Calm => ("boss_normal", gds_worldboss?.drama_normal, ""),
            Angry => ("boss_mad", gds_worldboss?.drama_angry, "buff_fanu"), Weak => ("boss_awake", gds_worldboss?.drama_weak, "buff_xuruo"), _ => ("", null, ""),
        };
        if (picture != "") (img.Background, des.txt) = (Picture(picture), words == null ? "" : Datas.getArString(words));
        // Calm, Dead and Gone remove the mood's icon. A status outside 0 to 4 leaves it alone, and
        // also leaves the attack button visible.
        if (status is >= Dead and <= Gone) endTime.Background = icon == "" ? null : Picture(icon);
        foreach (var part in (UIObject[])[attackBtn, direction]) part.SetVisible(status is not (Dead or Gone));

        static ITexture? Picture(string name) => TextureMgr.Instance.LoadTexture(name, TextureType.WORLDBOSS);
    }

    /// <summary>Composes an attack, unless as many armies of the city as may are out against the beast.</summary>
    public void Attack()
    {
        // False means the limit is reached. The full name is needed because Attack alone would
        // mean this method.
        if (!Highmarch.Client.Attack.Instance.checkWorldBossOverMarch())
        {
            ErrorMgr.Instance.PushError("", Datas.getArString("Error.err_1553"));
            return;
        }
        // Closes the panel first, then hands the target to the march data; x and y are fields and
        // outlast the closing.
        close();
        MarchDataManager.Instance.SetData(new((x, y), Constant.MarchType.ATTACK));
        WorldBossController.instance.HideBossSelect();
    }

    public void MarchShare() =>
        MenuMgr.Instance.PushMenu("ChatMenu", new ChatVisit(MarchShare: $"{bossName.txt}-({Text(x)},{Text(y)})"));

    public void OpenHelp() => MenuMgr.Instance.PushMenu("WorldBossHelpMenu", "bossInfo", "trans_zoomComp");
    /// <summary>
    /// The panel is no menu itself, so it pops the one that holds it by name.
    /// </summary>
    public void close() => MenuMgr.Instance.PopMenu("WorldBossInfoMenu");

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        // Drawn in this order, later parts over earlier ones: sliderTop has to follow
        // sliderBottom, or the bar would be hidden.
        foreach (var part in (ReadOnlySpan<UIObject>)[
            bg, img, bossName, sliderBottom, sliderTop, currentBlood, endTime, des, point,
            direction, dropTip, attackBtn, marchShareBtn, helpBtn, closeBtn])
            part.Draw();
        Gui.Current.EndGroup();
    }
}

/// <summary>The monster that was tapped, and what it may drop.</summary>
public sealed class WorldBossInfoMenu2 : PopMenu
{
    public WorldBossInfoMenu worldBossInfo = null!;
    /// <summary>The template that all rows are copies of.</summary>
    public WorldBossDropItem item = null!;
    public ScrollList scroll = null!;

    private PBMsgWorldBossSocket? shown;
    /// <summary>
    /// Whether the controller knew the beast on opening. Only then does its absence later mean that
    /// it has left.
    /// </summary>
    private bool isThere;

    public override void Init()
    {
        base.Init();
        worldBossInfo.Init();
        scroll.Init(item);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        shown = param as PBMsgWorldBossSocket;
        worldBossInfo.OnShow(shown);
        isThere = Known != null;
        // Item ids parted by semicolons. Empty pieces are dropped, so "12;;15;" makes two rows; a
        // missing table row makes none.
        scroll.SetData((GameMain.GdsManager.GetGds<GDS_WorldBoss>()?.GetItemById(shown?.bossTypeId ?? 0)?.show_reward ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries));
    }

    /// <summary>
    /// Looked up anew at each use by the tile of the message shown, so it reflects what the
    /// controller holds now.
    /// </summary>
    private PBMsgWorldBossSocket? Known => shown == null ? null : WorldBossController.instance.GetWorldBossInfo(shown.TileKey);

    /// <summary>Follows the beast's health, which goes on falling while the player looks at it. One that has left can't be attacked any more.</summary>
    public override void Update()
    {
        scroll.Update();
        // shown is replaced along with the panel's data, so the panel is filled again only when
        // the controller holds a different message.
        if (Known is { } now && now != shown) worldBossInfo.OnShow(shown = now);
        else if (isThere && Known == null) worldBossInfo.SetBossState(WorldBossInfoMenu.Gone);
    }

    public override void DrawItem()
    {
        worldBossInfo.Draw();
        scroll.Draw();
    }

    public override void OnPopOver()
    {
        scroll.Clear();
        base.OnPopOver();
    }
}

/// <summary>A thing that a world monster may drop.</summary>
public sealed class WorldBossDropItem : ListItem
{
    public override void Init()
    {
        base.Init();
        icon?.useTile = true;
    }

    /// <summary>
    /// Each row's data is one piece of the split text, hence the conversion to a number.
    /// </summary>
    public override void SetRowData(object? data) => icon?.tile = TextureMgr.Instance.ItemSpt.GetTile(TextureMgr.Instance.LoadTileNameOfItem(_Global.INT32(data)));
}
