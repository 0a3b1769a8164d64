using Hufu.LocalServer.Account;
using Loginproto;

namespace Hufu.LocalServer.Samples;

/// <summary>Sets up the accounts listed in <see cref="SampleNames"/>.</summary>
internal static class SampleAccounts
{
    /// <summary>Id of the game server on which the sample accounts have their players.</summary>
    private const uint Server = 7;

    public static void Fill(UserAccount account)
    {
        switch (account.Name)
        {
            case SampleNames.Ruler:
                account.Bindings.Add("GOOGLE");
                account.CreateRole(Server).Report(new SampleRuler());
                break;
            case SampleNames.Guided:
                GuideRows.SkipTo(account.CreateRole(Server));
                break;
            case SampleNames.Banned:
                account.IsBanned = true;
                break;
            case SampleNames.Leaving:
                account.DiscardStatus = AccountDiscardStatus.Discarding;
                break;
            case SampleNames.Deleted:
                account.DiscardStatus = AccountDiscardStatus.Deleted;
                break;
        }
    }
}
