using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A portrait or a frame to choose. One that the player has not got yet is grey, bears a lock and takes no tap.</summary>
public abstract class FaceCell : ListItem
{
    private static readonly Color whiteColor = Color.White, grayColor = new(0.5f, 0.5f, 0.5f);

    public Button btnWhole = null!;
    public Label avatar = null!;
    public Label? lbLock, highlight;

    /// <summary>The code of what it shows.</summary>
    public string Code { get; private set; } = "";
    public bool Locked => lbLock is { visible: true };
    public bool Highlight
    {
        get => highlight is { visible: true };
        set
        {
            if (!Locked) highlight?.SetVisible(value);
        }
    }

    protected abstract bool IsOwned { get; }
    protected abstract void Picture();
    /// <summary>What the owner hears when the cell shows something else, and when it is tapped.</summary>
    protected abstract (string Update, string Click) Actions { get; }

    public override void Init()
    {
        base.Init();
        avatar.useTile = true;
        lbLock?.setBackground("ui_pve_lock", TextureType.DECORATION);
        lbLock?.SetVisible(false);
        highlight?.SetVisible(false);
        btnWhole.OnClick = () => handlerDelegate?.handleItemAction(Actions.Click, this);
    }

    public override void SetRowData(object? data)
    {
        Code = data as string ?? "";
        Picture();
        UpdateData();
    }

    public override void UpdateData()
    {
        if (Code == "") return;
        var owned = IsOwned;
        lbLock?.SetVisible(!owned);
        btnWhole.SetVisible(owned);
        Tint(owned ? whiteColor : grayColor);
        if (!owned) highlight?.SetVisible(false);
        handlerDelegate?.handleItemAction(Actions.Update, this);
    }

    protected virtual void Tint(Color color) => avatar.SetColor(color);

    protected static Tile? Face(string name) => TextureMgr.Instance.ElseIconSpt.GetTile(name);
}

/// <summary>A portrait.</summary>
public sealed class AvatarListItem : FaceCell
{
    protected override (string, string) Actions => ("OnUpdateData", "OnClick");
    protected override bool IsOwned => AvatarMgr.Instance.AvatarAvailable(Code);
    protected override void Picture() => avatar.tile = Face(AvatarMgr.Instance.GetAvatarTextureName(Code));

    public override void Init()
    {
        base.Init();
        highlight?.setBackground("DailyLoginHighlight1", TextureType.DECORATION);
    }

    public override void Draw()
    {
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject?>)[highlight, btnWhole, avatar, lbLock]) part?.Draw();
        Gui.Current.EndGroup();
    }
}

/// <summary>A frame, around the player's own portrait.</summary>
public sealed class FrameListItem : FaceCell
{
    public Label frame = null!;

    protected override (string, string) Actions => ("OnFrameUpdateData", "OnFrameClick");
    protected override bool IsOwned => FrameMgr.Instance.HeadFrameLock(Code);

    public override void Init()
    {
        base.Init();
        frame.useTile = true;
        highlight?.setBackground("icon_satisfactory", TextureType.ICON);
    }

    protected override void Picture()
    {
        frame.tile = Code == ChatFace.NoFrame ? null : Face(Code);
        avatar.tile = Face(AvatarMgr.Instance.GetAvatarTextureName(AvatarMgr.Instance.PlayerAvatar));
    }

    protected override void Tint(Color color)
    {
        base.Tint(color);
        frame.SetColor(color);
    }

    public override void Draw()
    {
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject?>)[btnWhole, avatar, frame, lbLock, highlight]) part?.Draw();
        Gui.Current.EndGroup();
    }
}
