using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>All that the steps of an exploration show. Arrays have an entry for each thing to be found, or for each place on the map.</summary>
public sealed class HeroExploreControl : ICopied
{
    /// <summary>The seer: who he is and what he says.</summary>
    public Label npcTitle = null!, npcHead = null!, npcBall = null!, npcName = null!, npcMessage = null!, npcMessageArrow = null!;
    /// <summary>The hand that shows how the orb is rubbed.</summary>
    public Label npcHand = null!, npcHandTips = null!;
    public PercentBar gameProgress = null!;
    public Label gameProgressText = null!;
    /// <summary>Darkens the cave while the seer teaches; covers the board while the finds are dealt.</summary>
    public Label blackPanel = null!, blankPanel = null!;

    /// <summary>For each thing: its picture, the flash when it is won, the frame with its count, what lies below, and the veil as long as it is hidden.</summary>
    public Label[] itemTile = [], itemEffect = [], itemFrame = [], itemBackground = [], itemAlpha = [];
    public Label itemAlphaTips = null!;
    /// <summary>The lights around the thing whose description shows.</summary>
    public Label[] itemLight = [];
    public Button[] item = [];
    public Label itemDescription = null!;

    /// <summary>The hero; a click lets him go on talking.</summary>
    public HeroPortrait portrait = null!;
    public Button headButton = null!;
    /// <summary>How often the hero can still look.</summary>
    public Label number = null!;
    public Label message = null!;

    public Label map = null!;
    /// <summary>For each place: where to click, what glitters there, and the chest that was found.</summary>
    public Button[] explore = [];
    public Label[] exploreEffect = [], box = [];
    /// <summary>For each thing: its picture on the way from the chest to its slot.</summary>
    public Label[] boxIcon = [];

    public Label lineBottom = null!, bottomBackground = null!, description = null!;
    public Button finish = null!;
    /// <summary>The light that turns behind a thing that is being won.</summary>
    public Label lightBackground = null!;
    [Live] public Rotate effectRotate { get; set; } = new();
    public Button autoButton = null!, autoHelpButton = null!;
}
