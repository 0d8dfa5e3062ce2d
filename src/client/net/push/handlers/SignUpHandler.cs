namespace Highmarch.Client;

/// <summary>The answer to a sign-up; those who wait for it have been told before.</summary>
public sealed class SignUpHandler : IPacketHandler
{
    public int Opcode => Rules.Opcode.SignUp;
    public void Handle(byte[] bytes) { }
}
