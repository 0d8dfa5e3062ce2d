/*
 * Shows the running luck boost on the world map. Init sets the picture and the tap, Update decides
 * on visibility and rewrites the text, and Draw paints what Update left.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The luck that runs: for how many marches it helps still, or how long. A tap tells more.</summary>
public sealed class WorldMapBuff : SimpleUIElement
{
    public Label? icon, time;
    public Button? btn;

    /// <summary>
    /// What the text was last made from, so that Update formats it anew only after a change.
    /// </summary>
    private (int Uses, long Left) told;

    public override void Init()
    {
        base.Init();
        icon?.mystyle.Normal.Background = TextureMgr.Instance.FindPicture("buff_icon_luck_world");
        btn?.OnClick = LuckBuff.Show;
        told = default;
    }

    public override void Update()
    {
        base.Update();
        SetVisible(LuckBuff.Runs);
        var now = (LuckBuff.Uses, LuckBuff.End - GameMain.unixtime);
        if (!visible || told == now) return;
        told = now;
        // Marches left go before time: 3 uses show the label and 3, while 0 uses show the time
        // left.
        time?.txt = told.Uses > 0 ? Datas.getArString("Grimoire.times") + _Global.GetString(told.Uses) : _Global.timeFormatStr(told.Left);
    }

    public override void Draw()
    {
        // Leaves before BeginGroup, so that each group that is opened is also closed.
        if (!visible) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        btn?.Draw();
        icon?.Draw();
        time?.Draw();
        gui.EndGroup();
    }
}
