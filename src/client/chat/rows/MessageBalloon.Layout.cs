/*
 * Computes the rectangles of a row from its top down: time separator, portrait, words or report,
 * balloon, button, names, and last the row's own height. It goes by which parts are visible and
 * what they say, so texts and visibility must be settled before layout is called; SetRowData, the
 * translation and the time separator each do so. Own lines are mirrored, with the portrait on the
 * right. When the height has changed, Resized tells the list.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// Where the parts of a row stand. The template's rectangles tell the sizes.
public sealed partial class MessageBalloon
{
    /// <summary>The row's width, the least height of a balloon, the line with the names, and what is free below.</summary>
    public int totalWidth = 620, minHeight = 78, infoLineHeight = 30, gapBelow = 12;
    /// <summary>What is free inside of the balloon; the left side points to the portrait.</summary>
    public RectOffset balloonPadding = new(24, 16, 8, 10);

    private const float Gap = 6, SeparatorHeight = 34;

    public void layout()
    {
        var top = isTimeSeparatorVisible ? PlaceTime() : 2;
        var (side, portrait) = (avatar.rect.Width + Gap, avatar.rect.Width);
        avatar.setXY(isMe ? totalWidth - portrait : 0, top);
        avatarFrame.rect = btnInfo.rect = avatar.rect;
        corner.setXY(avatar.rect.Right - corner.rect.Width, avatar.rect.Bottom - corner.rect.Height);
        alliEmblem.rect = alliEmblem.rect with { X = avatar.rect.Right - alliEmblem.rect.Width + 2, Y = avatar.rect.Bottom - alliEmblem.rect.Height + 4 };

        // The wide padding is on the portrait's side, so it swaps for own lines. With a portrait
        // 80 wide, side is 86: others' words run from 110 to 604, own ones from 16 to 510, both
        // 494 wide.
        var (left, right) = isMe ? (balloonPadding.Right, balloonPadding.Left) : (balloonPadding.Left, balloonPadding.Right);
        float x = (isMe ? 0 : side) + left, end = (isMe ? totalWidth - side : totalWidth) - right;
        // One extra part at most stands beside the words, and the button goes before the item.
        UIObject? extra = btnHelp.visible ? btnHelp : item.visible ? item : null;
        var hasNames = username.txt != "" || whisper.visible || alliance.visible;
        var textTop = top + balloonPadding.Top + (hasNames ? infoLineHeight : 0);
        // The width is set before the height is asked for, as wrapping depends on it. A shared
        // report takes the place of the words, whose height is then 0.
        message.rect = new(x, textTop, end - x - (extra == null ? 0 : extra.rect.Width + Gap), 0);
        message.rect.Height = report == null ? message.GetTxtHeight() : 0;
        if (report != null) reportShareItem.Place(x, textTop, end - x);
        // Measured from top, not from the row's edge. With top 2 and names, the words start at 40;
        // 50 high they end at 90, and 90 + 10 - 2 gives 98, while words 20 high give 68 and so the
        // least height, 78.
        var height = Math.Max(minHeight,
            Math.Max((report == null ? message : (UIObject)reportShareItem).rect.Bottom, extra == null ? 0 : textTop + extra.rect.Height) + balloonPadding.Bottom - top);
        // The translate button gets room of its own under the words. Without it, short words with
        // no names above are centred: 20 high in a balloon of 78 at top 2, they move to 31.
        if (transBtn.visible)
        {
            height += transBtn.rect.Height;
            transBtn.setXY(x, top + height - balloonPadding.Bottom - transBtn.rect.Height);
        }
        else if (report == null && !hasNames && message.rect.Bottom + balloonPadding.Bottom < top + height) message.rect.Y = top + (height - message.rect.Height) / 2;
        balloon.rect = balloonCopy.rect = new(isMe ? 0 : side, top, totalWidth - side, height);
        balloon.flipX = isMe;
        // Centred beside the words, but never above their first line.
        extra?.setXY(end - extra.rect.Width, textTop + Math.Max(0, (top + height - balloonPadding.Bottom - textTop - extra.rect.Height) / 2));
        PlaceNames(x, end, top + balloonPadding.Top);

        // Taken before the row gets its new size, so that Resized is called on a real change and
        // not after each layout.
        var before = rect.Height;
        (rect.Width, rect.Height) = (totalWidth, top + Math.Max(height, avatar.rect.Height) + gapBelow);
        if (before != rect.Height) Resized?.Invoke();
    }

    /// <summary>From the left sign, name and whisper, from the right alliance and league. The name gives way.</summary>
    private void PlaceNames(float x, float end, float y)
    {
        // Each visible part takes its room from x or end, so the order decides who is served
        // first; the name gets what is left.
        if (badge.visible)
        {
            badge.setXY(x, y + (infoLineHeight - badge.rect.Height) / 2);
            x = badge.rect.Right + Gap;
        }
        if (allianceLeagueIcon.visible)
        {
            allianceLeagueIcon.setXY(end - allianceLeagueIcon.rect.Width, y + (infoLineHeight - allianceLeagueIcon.rect.Height) / 2);
            end = allianceLeagueIcon.rect.X - Gap;
        }
        if (alliance.visible)
        {
            // Half of the remaining room at most, so that a long tag cannot push the name out.
            var width = Math.Min(alliance.GetWidth(), (end - x) / 2);
            alliance.rect = new(end - width, y, width, infoLineHeight);
            end = alliance.rect.X - Gap;
        }
        var second = whisper.visible ? whisper.GetWidth() : 0;
        // Clamped at 0, since a whisper label may take more than is left.
        username.rect = new(x + (isMe ? second : 0), y, Math.Max(0, Math.Min(username.GetWidth(), end - x - second)), infoLineHeight);
        whisper.rect = new(isMe ? x : username.rect.Right, y, second, infoLineHeight);
    }

    private float PlaceTime()
    {
        const float Room = 20;
        // With the text 100 wide, the label is 120 wide and runs from 250 to 370; the two lines
        // fill 0 to 250 and 370 to 620. The returned height is where the portrait and balloon
        // begin.
        var width = time.GetWidth() + Room;
        time.rect = new((totalWidth - width) / 2, 0, width, SeparatorHeight - 4);
        var y = time.rect.Height / 2 - 2;
        (leftLine.rect, rightLine.rect) = (new(0, y, time.rect.X, 4), new(time.rect.Right, y, totalWidth - time.rect.Right, 4));
        return SeparatorHeight;
    }
}
