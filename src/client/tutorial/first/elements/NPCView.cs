using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Somebody speaks: his picture beside a panel with the text, and an arrow once all has been said.</summary>
public sealed class NPCView : UIElement
{
    private const float Width = 640, Away = Width * 4;
    /// <summary>From the speaker's lower edge, as the records place him, to the frame on which he stands.</summary>
    private const int ToFrame = 12;
    /// <summary>All texts begin at one line, however wide their records make them.</summary>
    private const float WidestText = 300;

    private enum Phase { Shown, SlidingOut, Gone }

    private readonly SimpleLabel bg1 = new(), bg2 = new();
    private ITexture? npc;
    private int npcx, npcy, npcw, npch;
    /// <summary>How much of the speaker's picture is empty on its left: the text needs that room. Less than none keeps him inside the frame.</summary>
    private int bare;
    private TypingText? typingText;
    private SimpleButton? nextButton;
    private bool noButton;
    private Phase flag;
    private BIVO? biVO;

    /// <summary>Called when the player has read the text.</summary>
    public Action<TypingText>? typeEndFunc;

    /// <summary>The arrow, or the step's own button in its place.</summary>
    public SimpleButton? NextButton => nextButton;

    public override void Sys_Constructor()
    {
        bg1.Sys_Constructor();
        bg2.Sys_Constructor();
        bg1.setBackground("ui_fte_bottom", TextureType.FTE);
        bg2.setBackground("fte_frame", TextureType.FTE);
        bg2.mystyle.Border = new(70, 70, 70, 70);
    }

    public void Init(ElementVO record)
    {
        var name = record.getString("npcPath") ?? "";
        npc = TextureMgr.Instance.LoadTexture(name, TextureType.FTE);
        (npcw, npch, bare) = name switch
        {
            "character_Sorceress" => (425, 328, 62),
            "character_King2" => (425, 500, -30),
            _ => (0, 0, 0),
        };
        biVO = BIVO.Of(record.rawData);
        var (x, w, h) = (Or("bgx", 20), Or("bgw", 610), Or("bgh", 310));
        var y = record.getInt("bgby") is >= 1 and var bottom ? bottom - h : Or("bgy", 100);
        setBGRect(x, y, w, h);
        (npcx, npcy) = (record.getInt("npcx"), record.getInt("npcy"));
        if (npcx == 0 && npcy == 0 && npc != null) (npcx, npcy) = (x - 20, y + h - npch - 25);
        var arrow = new FTENPCNextButton { clickParam = FTEConstant.Action.ShowNext };
        arrow.Sys_Constructor();
        setNextButton(arrow);
        flag = Phase.Shown;
        noButton = _Global.GetBoolean(record.getValue("noButton"));

        int Or(string key, int usual) => record.getInt(key) is >= 1 and var told ? told : usual;
    }

    public void setBGRect(int x, int y, int w, int h)
    {
        bg2.rect = new(x, y, w, h);
        bg1.rect = new(x + 10, y + 10, w - 30, h - 30);
    }

    /// <summary>Moves all of it up, until it ends above a height of the canvas.</summary>
    public void EndAbove(float y) => rect.Y = Math.Min(0, y - bg2.rect.Bottom);

    public void setNextButton(SimpleButton button)
    {
        nextButton = button;
        button.visible = false;
        if (button is FTENPCNextButton) (button.rect.Width, button.rect.Height) = (bg2.rect.Width - 30, bg2.rect.Height - 30);       // a tap anywhere on the panel
        (button.rect.X, button.rect.Y) = (bg2.rect.Right - button.rect.Width - 30, bg2.rect.Bottom - button.rect.Height - 30);
        if (AsksForNext) button.OnClickWithParam = startFadeOut;
    }

    public void setTypingText(TypingText tt)
    {
        typingText = tt;
        (tt.rect.X, tt.rect.Y) = (bg2.rect.Right - Math.Min(tt.rect.Width, WidestText) - 35, bg2.rect.Y + 40);
        tt.typeEndFunc = _typeEndFunc;
    }

    private bool AsksForNext => nextButton?.clickParam as string == FTEConstant.Action.ShowNext;

    private void _typeEndFunc(TypingText tt)
    {
        nextButton?.visible = !noButton;
        if (noButton || !AsksForNext) typeEndFunc?.Invoke(tt);
    }

    private void startFadeOut(object? param)
    {
        typeEndFunc?.Invoke(typingText!);
        flag = Phase.SlidingOut;
        biVO?.Send();
    }

    public override void Update()
    {
        nextButton?.Update();
        typingText?.Update();
        if (flag != Phase.SlidingOut) return;
        rect.X += Stage.Current.Clock.Delta * Away;
        if (rect.X < Width) return;
        (visible, flag) = (false, Phase.Gone);
    }

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        using var beside = gui.Beside();
        gui.BeginGroup(rect with { X = rect.X * gui.Room.Right / Width });      // he leaves over the window's edge
        bg1.Draw();
        bg2.Draw();
        if (npc != null) drawTexture(npc, npcx - bare, npcy + ToFrame, npcw, npch);
        typingText?.Draw();
        nextButton?.Draw();
        gui.EndGroup();
    }
}
