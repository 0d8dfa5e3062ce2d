/*
 * Reads a request made of two Base64 texts, a message and the header that tells who sends it, and
 * wraps replies in an enciphered envelope. The message's bytes go into the Letter unread; only the
 * header is taken apart here. In the envelope, field 1 is 1 for an answer and 0 for a refusal.
 */
using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Http;

namespace Highmarch.Realm;

/// <summary>Messages in, messages out, each beside a header or in an envelope.</summary>
internal sealed class MessageRoad(Cipher cipher, Signature signature) : Road
{
    public override Letter Open(string endpoint, IFormCollection posted)
    {
        byte[] message;
        WireMessage header;
        string data, head;
        try
        {
            (data, head) = (Plain(endpoint, posted["data"].ToString()), Plain(endpoint, posted["header"].ToString()));
            message = Convert.FromBase64String(data);
            header = WireMessage.Read(Convert.FromBase64String(head));
        }
        catch (Exception e) when (e is FormatException or CryptographicException or InvalidDataException) { throw NotOurs(); }
        // The signature covers both texts as they are after deciphering, and the device's id from
        // header field 4, so the header has to be read before it can be checked.
        if (!signature.Signs(posted["gameTime"].ToString(), data, head, header.Text(4))) throw Forged();
        // Number gives 0 for a missing field as well, so presence is asked for separately.
        if (!header.Has(10) || !header.Has(13)) throw new Refusal(Refusal.BadRequest, "The request has no number.");
        // When field 14 holds no number, account stays 0 and the Identity goes by the device's id.
        _ = long.TryParse(header.Text(14), out var account);
        return new(endpoint, new(Id(header, 4), account, Id(header, 15)), Form.Parse(""), message, header.Number(13), header.Number(10));
    }

    private static string Id(WireMessage header, int tag) => Given.Text(header.Text(tag), 0, Identity.Longest, "The sender");

    public override string Seal(string endpoint, Answer answer)
    {
        var envelope = new WireMessage().Add(1, 1);
        if (answer.Message != null) envelope.Add(4, answer.Message);
        if (answer.Owned != null) envelope.Add(5, answer.Owned);
        if (answer.Figures != null) envelope.Add(6, answer.Figures);
        return Seal(envelope);
    }

    public override string Seal(string endpoint, Refusal refusal) =>
        Seal(new WireMessage().Add(1, 0).Add(2, refusal.Code).Add(3, refusal.Message));

    /// <summary>
    /// Takes no endpoint: replies are enciphered here even where requests come in clear.
    /// </summary>
    private string Seal(WireMessage envelope) => cipher.Encipher(envelope.ToArray());

    private string Plain(string endpoint, string text) =>
        IsEnciphered(endpoint) ? Encoding.ASCII.GetString(cipher.Decipher(text)) : text;
}
