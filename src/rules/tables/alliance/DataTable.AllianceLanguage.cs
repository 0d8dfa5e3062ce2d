namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class AllianceLanguage : DataRow<AllianceLanguage>
    {
        public int LanguageId;             // language id; key
        public string LanguageName = "";   // string-table key of the language's name
        public string flagicon = "";       // name of the flag picture, of the alliance-language texture kind
    }
}
