using System.Globalization;

namespace Highmarch.Client;

/// <summary>A member asks for help with a building, a study or a march. It travels as one text of seven parts.</summary>
public sealed record HelpCall(int InviterId, string InviterName, int CityId, string Type, int DataType, string DataId, string DataLv)
{
    /// <summary>The kind of help that makes a march faster.</summary>
    public const string March = "AllianceSpeedUp";

    /// <summary>Null for a text that is none: somebody's name may hold a comma.</summary>
    public static HelpCall? Read(string text) =>
        text.Split(',') is [var inviter, var name, var city, var type, var kind, var id, var level]
            && Number(inviter) is { } inviterId
            && Number(city) is { } cityId
            && Number(kind) is { } dataType
            ? new(inviterId, name, cityId, type, dataType, id, level) : null;

    /// <summary>What the chat says. What is pulled down has no level afterwards.</summary>
    public string Text => Type == March ? DataLv : Datas.getArStringWithParams(DataLv == "0" ? "AllianceHelp.PleaseHelpToPullDown" : "AllianceHelp.PleaseHelpMe",
        DataLv, Type switch
        {
            "1" => Datas.getArString("buildingName.b" + _Global.ToString(DataType)),
            "2" => Datas.getArString("techName.t" + _Global.ToString(DataType)),
            _ => "",
        });

    private static int? Number(string text) => int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : null;
}
