/*
 * Turns a posted form into a Letter, and an answer or refusal into JSON text. Opening undoes the
 * cipher and the Base64, then checks the body's signature before its fields are parsed. Sealing
 * splices what has changed into the answer's JSON and enciphers it unless the endpoint is a plain
 * one; a refusal becomes such an answer and goes the same way.
 */
using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Http;

namespace Highmarch.Realm;

/// <summary>Signed forms in, trees out.</summary>
internal sealed class FormRoad(Cipher cipher, Signature signature) : Road
{
    /// <summary>More than any client sends. They are sorted for the signature, before anybody stands in line.</summary>
    private const int MostFields = 500;

    public override Letter Open(string endpoint, IFormCollection posted)
    {
        // The client's file downloads are enciphered too, so only the list of plain endpoints counts.
        string body;
        try
        {
            var data = posted["data"].ToString();
            if (IsEnciphered(endpoint)) data = Encoding.ASCII.GetString(cipher.Decipher(data));
            body = Encoding.UTF8.GetString(Convert.FromBase64String(data));
        }
        catch (Exception e) when (e is FormatException or CryptographicException) { throw NotOurs(); }
        // There is one field more than there are separators: 499 of them make 500 fields and pass,
        // 500 are refused.
        if (body.AsSpan().Count('&') >= MostFields) throw new Refusal(Refusal.BadRequest, "The form has too many fields.");
        if (!signature.Signs(body)) throw Forged();
        var form = Form.Parse(body);
        return new(endpoint, new(form.Text("mobileid", 0, Identity.Longest), form.Long("tavik_id", 0), form.Text("access_token", 0, Identity.Longest)),
            form, [], form.Long("gameNumber"), form.Long("gameSlot"));
    }

    public override string Seal(string endpoint, Answer answer)
    {
        var text = answer.Text ?? throw new Refusal(Refusal.BadRequest, "This is asked for by a message.");
        // Each tree goes in before the closing brace, so the text must end an object that has
        // members: {"ok":true} with owned {"a":1} becomes {"ok":true,"owned":{"a":1}}.
        foreach (var (name, news) in (ReadOnlySpan<(string, string?)>)[("updateSeed", answer.Figures), ("owned", answer.Owned)])
            if (news != null) text = $"{text[..^1]},\"{name}\":{news}}}";
        return IsEnciphered(endpoint) ? cipher.Encipher(Encoding.ASCII.GetBytes(text)) : text;
    }

    public override string Seal(string endpoint, Refusal refusal) => Seal(endpoint, Answer.Of(ReplyText.Of(Tree.Of(
        ("ok", false), ("error_code", refusal.Code), ("msg", refusal.Message), ("feedback", refusal.Feedback)))));
}
