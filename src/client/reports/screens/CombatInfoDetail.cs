/*
 * Shows one side of a battle: its lord, place, might and what became of the troops. Call refresh
 * before drawing: it fills the labels from the side's data and chooses captions, picture and
 * visible parts by whether the side is the world boss, leaving an ordinary lord's picture to
 * setAvatar. Draw then paints the parts within the panel's rectangle.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>One side of a battle: its lord, and what became of the troops.</summary>
public sealed class CombatInfoDetail : UIObject
{
    public Label? sheet;
    public Label winIcon = null!, playerIcon = null!, playerAvatarFrame = null!, playerName = null!, title = null!, might = null!;
    public Button playerPosition = null!;
    public Label fought = null!, servived = null!, death = null!, injured = null!, label_fought = null!, label_servived = null!, label_death = null!, label_injured = null!;

    /// <summary>Takes a side of the summary that <see cref="NewCommonRepertDetail"/> makes.</summary>
    public void refresh(HashObject side)
    {
        // The attacker in a fight against the world boss is no boss, so his side keeps the usual
        // captions and all counts.
        bool isAttacker = Is("isAtk"), isBoss = !isAttacker && _Global.INT32(side["reportType"]) == Constant.MarchType.EMAIL_WORLDBOSS;
        winIcon.SetVisible(Is("isWin"));
        playerName.SetTextClip(_Global.GetString(side["playerName"]));
        ReportPlace.Show(playerPosition, side["x"], side["y"]);
        // Centred by the width the button has after Show: in a panel of 300 a button of 120 starts
        // at 90.
        playerPosition.rect.X = (rect.Width - playerPosition.rect.Width) / 2;
        might.txt = Datas.getArString("BattleReport.Might") + _Global.NumFormat(_Global.INT64(side["might"]));
        title.txt = Datas.getArString(isAttacker ? "BattleReport.attack" : "BattleReport.defence");
        Tell(label_fought, isBoss ? "WorldBoss.Report_Text10" : "BattleReport.Fought", fought, "fought");
        Tell(label_servived, isBoss ? "WorldBoss.Report_Text11" : "BattleReport.Survived", servived, "servived");
        Tell(label_death, "BattleReport.Death", death, "death");
        Tell(label_injured, "BattleReport.Injured", injured, "injured");
        // Set both ways, so that a panel used for a boss shows these counts again for the next
        // side.
        foreach (var label in (Label[])[label_death, death, label_injured, injured]) label.SetVisible(!isBoss);
        // Has to follow Tell, which writes death.txt anew; the troops lost outright are added in
        // brackets when there are some.
        if (_Global.INT64(side.At("combatInfo", "directDeath")) is > 0 and var lost) death.txt += $"<color=#FF0000FF>({Short(lost)})</color>";
        if (isBoss) Show(playerIcon, "Dragon_Avatar");
        else setAvatar(_Global.GetString(side["playerIcon"]), _Global.GetString(side["playerAvatarFrame"]));
        // setAvatar is skipped for a boss, so a frame left from an earlier side has to be hidden
        // here.
        if (isBoss) playerAvatarFrame.SetVisible(false);
        if (Is("isNobody") && !isBoss) Show(playerIcon, "potrait_Bandit");      // else the player would fight his own face

        bool Is(string key) => _Global.INT32(side[key]) == 1;

        void Tell(Label caption, string text, Label label, string key) => (caption.txt, label.txt) = (Datas.getArString(text), Short(_Global.INT64(side.At("combatInfo", key))));
    }

    public void setAvatar(string icon, string frame)
    {
        Show(playerIcon, AvatarMgr.Instance.GetAvatarTextureName(icon));
        // "img0" stands for no frame: the label is hidden and its picture is not looked up.
        playerAvatarFrame.SetVisible(frame != "img0");
        if (frame != "img0") Show(playerAvatarFrame, frame);
    }

    private static void Show(Label label, string picture) => (label.useTile, label.tile) = (true, TextureMgr.Instance.ItemSpt.GetTile(picture));

    private static string Short(long troops) => _Global.NumSimlify(troops, 3, false);

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        // The order is the order of painting: the sheet lies under everything and the frame over
        // the portrait. Parts that are null, as the sheet may be, are skipped.
        foreach (var part in (ReadOnlySpan<UIObject?>)[
            sheet, title, playerIcon, playerAvatarFrame, winIcon, playerName, playerPosition, might,
            label_fought, fought, label_servived, servived, label_death, death, label_injured, injured])
            part?.Draw();
        Gui.Current.EndGroup();
    }
}
