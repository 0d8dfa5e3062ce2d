using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The emblem of the player's alliance; a click opens the page where it can be changed.</summary>
public sealed class AllianceEmblemButton : UIObject
{
    public AllianceEmblem emblem = new();
    public Label? InfoIcon;
    public Button? CoverButton;

    [Live]
    public AllianceEmblemData? Data
    {
        get => emblem.Data;
        set
        {
            emblem.Data = value;
            emblem.visible = value != null;
        }
    }

    public override void Init()
    {
        base.Init();
        InfoIcon?.setBackground("infor_icon", TextureType.DECORATION);
        CoverButton?.OnClick = static () => VeskNet.reqAllianceEmblemEditorInfo(static reply =>
        {
            if (_Global.GetBoolean(reply["ok"])) MenuMgr.Instance.PushMenu("AllianceEmblemEditor", reply["allianceEmblems"], "trans_zoomComp");
        }, null);
        UpdateRects();
    }

    /// <summary>To be called when the button has moved.</summary>
    public void UpdateRects()
    {
        emblem.rect = rect;
        CoverButton?.rect = rect;
    }

    public override void Draw()
    {
        if (!visible) return;
        emblem.Draw();
        InfoIcon?.Draw();
        CoverButton?.Draw();
    }
}
