using NetMsg;

namespace Hufu.LocalServer.Social;

/// <summary>A letter: what the list shows of it, its text and what is enclosed.</summary>
internal sealed record Mail(MailData Head, string Content, Award Award);
