namespace Highmarch.Client;

// What the player may choose from, and his choice.
public sealed partial class AvatarMgr
{
    /// <summary>Whether the player may wear the portrait. For one that an item brings it is not asked whether he owns the item.</summary>
    public bool AvatarAvailable(string code) => generalAvatars.GetValueOrDefault(code) != null || otherAvatars.ContainsKey(code) || itemAvatars.ContainsKey(code);

    public List<string> GetUnlockedAvatars() =>
    [
        .. otherAvatars.Keys,
        .. itemAvatars.Where(portrait => MyItems.Instance.countForItem(portrait.Value.itemId) >= portrait.Value.itemAmount).Select(portrait => portrait.Key),
        .. generalAvatars.Where(portrait => portrait.Value != null).Select(portrait => portrait.Key),
    ];

    /// <summary>The codes of all portraits. Last stand those of knights who have to rise first.</summary>
    public List<string> GetAvatars() => [.. GetUnlockedAvatars(), .. generalAvatars.Where(portrait => portrait.Value == null).Select(portrait => portrait.Key)];

    /// <summary>Asks for another portrait. Nothing is asked for one that the player may not wear, and nobody called.</summary>
    public void RequestChangeAvatar(string code, OkFunc? success, ErrorFunc? failure)
    {
        object?[]? fields = null;
        if (otherAvatars.ContainsKey(code)) fields = [Free, code[2..], "0"];
        else if (generalAvatars.GetValueOrDefault(code) is { } knight) fields = [OfKnight, knight.generalName, Text(knight.cityOrder)];
        else if (itemAvatars.ContainsKey(code)) fields = [OfItem, code[2..], "0"];
        if (fields == null) return;
        VeskNet.reqChangeAvatar(fields, reply =>
        {
            if (reply["portraitname"] is { } portrait)
            {
                GameMain.Instance.getSeed().Make("player")["portraitname"] = portrait;
                UpdatePlayerAvatar(portrait.Value as string);
            }
            success?.Invoke(reply);
        }, errors => failure?.Invoke(errors));
    }
}
