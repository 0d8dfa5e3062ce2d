namespace Highmarch.Client;

/// <summary>Somebody has taken a tile from the player. The board shows where to get it back.</summary>
public sealed class TournamentLostTileMenu : PopMenu
{
    public Label m_brief = null!, m_tileIcon = null!, m_splitter = null!;
    public Button m_revengeBtn = null!;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("PVP.Report_Warning_Title");
        m_tileIcon.setBackground("tournament_1x1_act", TextureType.MAP17D3A_TILE);
        m_revengeBtn.txt = Datas.getArString("PVP.Report_Warning_ViewBtn");
        m_revengeBtn.changeToBlueNew();
        m_revengeBtn.OnClick = () =>
        {
            close();
            NoticePadMenu.OpenRanks();
        };
    }

    /// <summary>Where it lies, who has it, and what it had earned. The name may hold the sign that parts them.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        if (param is not string text || text.IndexOf('_') is not (> 0 and var first) || text.LastIndexOf('_') is var last && last <= first) return;
        m_brief.txt = Datas.GetFormattedString("PVP.Report_Warning_Notice", text[..first], _Global.Plain(text[(first + 1)..last]), _Global.NumFinancial(text[(last + 1)..]));
    }

    public override void DrawItem()
    {
        m_splitter.Draw();
        m_brief.Draw();
        m_tileIcon.Draw();
        m_revengeBtn.Draw();
    }
}
