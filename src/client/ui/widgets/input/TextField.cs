using Highmarch.Engine;

namespace Highmarch.Client;

public class TextField : InputText
{
    [Live]
    public virtual string _txt { get => txt; set => txt = value; }

    public void ClearField() => _txt = "";
}
