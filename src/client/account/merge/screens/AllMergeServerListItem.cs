/*
 * Lays out one group of merging worlds: the start time, a box with a label for each old world, a
 * line and the new world's name. SetRowData works from top to bottom, each position resting on the
 * one before, and ends with the height of the whole row. Draw paints the result and computes
 * nothing.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Worlds that become one together, with the day and the new world's name. As high as they need.</summary>
public sealed class AllMergeServerListItem : ListItem
{
    private const float LISTITEM_X = 50, LISTITEM_W = 300, LISTITEM_H = 30, Step = LISTITEM_H - 5;

    public Label l_StartTime = null!, l_Target = null!, l_Bg = null!, l_Line = null!, l_Server = null!;
    public Label? l_StartLine1, l_StartLine2;

    private readonly List<Label> serverList = [];

    public override void Init()
    {
        base.Init();
        useGroupDraw = false;
        foreach (var line in (Label?[])[l_StartLine1, l_StartLine2, l_Line]) line?.setBackground("between line_list_small", TextureType.DECORATION);
    }

    public override void SetRowData(object? data)
    {
        if (data is not MergerServerUnit group) return;
        l_StartTime.txt = Datas.GetFormattedString("MergeServer.Detail_Info_Time", _Global.DateTime(group.StartTime));
        l_Target.txt = Datas.GetFormattedString("MergeServer.Detail_Info_State", group.TargetServerName);
        l_Bg.rect.Y = l_StartTime.rect.Y + l_StartTime.GetTxtHeight() + 5;
        var y = l_Bg.rect.Y + 20;
        serverList.Clear();
        foreach (var server in group.FromServerList)
        {
            var label = new Label { rect = new(LISTITEM_X, y, LISTITEM_W, LISTITEM_H), mystyle = l_Server.mystyle, txt = server.ServerName };
            label.SetNormalTxtColor(FontColor.New_Level_Yellow);
            serverList.Add(label);
            // Labels are 30 high but 25 apart. Three worlds move y from 20 to 95 below the top of
            // the box, which puts the line at 100 and the target text at 110.
            y += Step;
        }
        l_Line.rect.Y = y + 5;
        l_Target.rect.Y = l_Line.rect.Y + 10;
        // Measured from the top of the box: a target text at 110 and 30 high gives 110 + 30 + 20 =
        // 160.
        l_Bg.rect.Height = l_Target.rect.Y + l_Target.GetTxtHeight() + 20 - l_Bg.rect.Y;
        rect.Height = l_Bg.rect.Bottom + 10;
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject?>)[l_StartLine1, l_StartLine2, l_StartTime, l_Bg]) part?.Draw();
        foreach (var server in serverList) server.Draw();
        l_Line.Draw();
        l_Target.Draw();
        Gui.Current.EndGroup();
    }
}
