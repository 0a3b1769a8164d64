using NetMsg;

namespace Hufu.LocalServer.Social;

/// <summary>A letter: its entry in the list, its text and the attached award.</summary>
internal sealed record Mail(MailData Head, string Content, Award Award);
