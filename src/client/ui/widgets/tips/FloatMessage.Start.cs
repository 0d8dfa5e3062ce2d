/*
 * Starts a toast message: picks its picture, measures its text, fixes where the panel starts and
 * ends, and hands both places to the shared fields. The public methods differ in the picture and
 * in how the text is aligned, but all of them pass through Write, Grow and Begin in that order.
 * The picture's size must be settled first, since the text gets the width it leaves.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// How a message begins, and how its text finds its place.
public sealed partial class FloatMessage
{
    private const float Usual = 2, Reward = 3, BelowCanvas = 960, Highest = 160, TaskSize = 96, StampRatio = 84 / 110f;

    /// <summary>Shows a message, which slides from below the canvas to a place.</summary>
    public void StartShow(string msg, RectF position, float showTime, bool showImage = true) =>
        StartShow(msg, showImage, true, Below(position), position, showTime);

    public void StartShow(string msg, bool showImage, bool withSound, RectF startPosition, RectF endPosition, float showTime)
    {
        if (image != null)
        {
            ShowTile(image, TextureMgr.Instance.ElseIconSpt.GetTile("icon_toaster"));
            image.rect.X = margin;
        }
        // Keeps 15 free on either side: a panel 600 wide with a picture of 80 leaves 490, and the
        // text then starts at 600 - 490 - 15 = 95.
        var width = startPosition.Width - 30 - (showImage ? image?.rect.Width ?? 0 : 0);
        Write(msg);
        var height = _Global.CalcTextHeight(mystyle, msg, width);
        // Text higher than a single "A" has wrapped and is aligned left; one line is centred. The
        // 0.01 absorbs rounding.
        mystyle.Alignment = height > _Global.CalcTextHeight(mystyle, "A", width) + 0.01f ? Align.MiddleLeft : Align.MiddleCenter;
        Grow(height, ref startPosition, ref endPosition);
        txtRect = new(startPosition.Width - width - 15, 0, width, startPosition.Height);
        Begin(startPosition, endPosition, showTime, showImage, withSound);
    }

    public void StartShowWithImage(string msg, RectF end, Tile tile, float showTime = Usual, bool withSound = true) =>
        StartShowWithImage(msg, tile, withSound, Below(end), end, showTime);

    public void StartShowWithImage(string msg, Tile tile, bool withSound, RectF startPosition, RectF endPosition, float showTime)
    {
        if (image != null)
        {
            image.mystyle.Normal.Background = null;
            ShowTile(image, tile);
        }
        StartBesideImage(msg, withSound, startPosition, endPosition, showTime);
    }

    public void StartShowForQuestReward(string msg, RectF end, int questId)
    {
        if (image != null)
        {
            (image.rect.Width, image.rect.Height) = (TaskSize, TaskSize);       // only a tile brings its own size
            Quests.Instance.SetQuestTexture(image, questId, true);
        }
        StartReward(msg, end);
    }

    public void StartShowForDailyQuestReward(string msg, RectF end, DailyQuestDataAbstract quest)
    {
        if (image != null)
        {
            (image.rect.Width, image.rect.Height) = (TaskSize, TaskSize);
            quest.PopulateImageInfo(image);
        }
        StartReward(msg, end);
    }

    private void StartReward(string msg, RectF end)
    {
        // Has to run before the stamp is placed: Begin sets the picture's final Y and clears
        // showQuestCompleteImage, which is set again below.
        StartBesideImage(msg, true, Below(end), end, Reward);
        if (questCompleteImage == null || image == null) return;
        questCompleteImage.setBackground("Quest_Completed", TextureType.DECORATION);
        var high = image.rect.Width * StampRatio;
        questCompleteImage.rect = new(image.rect.X + 8, image.rect.Bottom - high + 10, image.rect.Width, high);
        showQuestCompleteImage = true;
    }

    /// <summary>The text stands in the middle of what the picture leaves free.</summary>
    private void StartBesideImage(string msg, bool withSound, RectF start, RectF end, float showTime)
    {
        image?.rect.X = margin + 20;
        var (left, pictured) = (image?.rect.X ?? 0, image?.rect.Width ?? 0);
        Write(msg);
        mystyle.Alignment = Align.MiddleLeft;
        // Short text keeps its own width; longer text is capped at the space beside the picture
        // and wraps, which the height measured next takes into account.
        var width = Math.Min(_Global.GUICalcWidth(mystyle, msg), start.X + start.Width - pictured - left - 2 * margin);
        Grow(_Global.CalcTextHeight(mystyle, msg, width), ref start, ref end);
        // With a panel of 600, a picture of 100 and text of 300, this gives 100 + 100 + 16 = 216.
        txtRect = new(pictured + (start.Width - pictured - width) * 0.5f + 16, 0, width, start.Height);
        Begin(start, end, showTime, true, withSound);
    }

    private static void ShowTile(Label image, Tile tile)
    {
        (image.useTile, image.tile) = (true, tile);
        image.SetRectWHFromTile();
    }

    /// <summary>
    /// Must precede any measuring, because the font set here decides the widths and heights
    /// calculated from mystyle.
    /// </summary>
    private void Write(string msg)
    {
        txt = msg;
        SetFont(FontSize.Font_22, FontType.TREBUC);
        SetNormalTxtColor(FontColor.Milk_White);
    }

    /// <summary>A long text makes the panel higher, away from the edge that it comes from.</summary>
    private void Grow(float height, ref RectF start, ref RectF end)
    {
        textHeight = height;
        if (height <= Highest - 2 * margin) return;
        height += 2 * margin;
        // Coming from below, both places move up by what they gain, so their lower edges stay: 100
        // high at Y 300 becomes 220 high at Y 180, still ending at 400.
        if (end.Y <= start.Y)
        {
            end.Y -= height - end.Height;
            start.Y -= height - start.Height;
        }
        else end.Y += height - start.Height;
        start.Height = end.Height = height;
    }

    private void Begin(RectF start, RectF end, float showTime, bool withImage, bool withSound)
    {
        (rect, startPos, endPos, remainTime, showImage) = (start, start, end, showTime, withImage);
        // Centres the picture in the grown panel, so it needs the rect assigned just above.
        image?.rect.Y = (rect.Height - image.rect.Height) * 0.5f;
        (showing, showQuestCompleteImage) = (true, false);
        if (withSound) SoundMgr.Instance.PlayEffect("toast", TextureType.AUDIO);
        // Called last, so that listeners find the message fully set up.
        OnStartShow?.Invoke();
    }

    private static RectF Below(RectF place) => place with { Y = BelowCanvas };
}
