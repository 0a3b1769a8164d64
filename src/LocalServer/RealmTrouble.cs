/*
 * Pairs a kind of trouble with the path of the affected file and turns both into text for the
 * player. Describe takes the sentence from Texts, in Chinese if asked for and in English for any
 * other language, and puts the path on the next line. Without a path, TrimEnd removes the line
 * break that would be left over. RealmFileException uses the English text as its message.
 */
namespace Hufu.LocalServer;

/// <summary>A problem with the saved game.</summary>
/// <param name="Kind">What is wrong.</param>
/// <param name="Path">The affected file, if there is one.</param>
public sealed record RealmTrouble(RealmTroubleKind Kind, string Path = "")
{
    /// <summary>Returns a sentence that explains the problem to the player. If a file is affected, its path follows on a separate line.</summary>
    public string Describe(Language language) => $"{(language == Language.Chinese ? Texts.Chinese : Texts.English)}\n{Path}".TrimEnd();

    /// <summary>
    /// Most sentences stop without a full stop because the path on the next line completes them, as
    /// in "can't write to" followed by the file. ClockWentBack is a whole sentence, so it reads
    /// correctly without a path. Unwritable has no case of its own and gets the last text, as would
    /// a new kind added without one.
    /// </summary>
    private (string English, string Chinese) Texts => Kind switch
    {
        RealmTroubleKind.SetAside => (
            "Your saved realm was damaged, so a new one begins. The damaged file was kept as",
            "存档已损坏，现已另开新局。损坏的文件保留在"),
        RealmTroubleKind.JournalSetAside => (
            "Changes that belong to another saved realm lay in your data folder. They were left out, and kept as",
            "数据文件夹中有属于另一存档的改动，未予采用。它们保留在"),
        RealmTroubleKind.CopyKept => (
            "Changes that an older version of the game had not finished saving were added to your realm. The file without them was kept as",
            "旧版游戏未及存完的改动已并入存档。并入前的文件保留在"),
        RealmTroubleKind.Damaged => (
            "Your saved realm can't be read any more. Please start the game again. The file is",
            "存档已无法读取，请重新启动游戏。文件位于"),
        RealmTroubleKind.InUse => (
            "The game is running already. Please close it first: only one program at a time can use",
            "游戏已在运行，请先将其关闭。同一时间只能有一个程序使用"),
        RealmTroubleKind.TooNew => (
            "Your realm was saved by a newer version of the game. Please update the game. The file is",
            "存档来自更新的游戏版本，请更新游戏。文件位于"),
        RealmTroubleKind.DiskFull => (
            "The disk is full. Your realm is safe, but stands still until there is room again for",
            "磁盘已满。存档完好，腾出空间后即可继续。文件位于"),
        RealmTroubleKind.NotSaved => (
            "You can play, but nothing will be saved: the game can't write to",
            "可以继续游戏，但进度不会保存：无法写入"),
        RealmTroubleKind.ClockWentBack => (
            "This machine's clock has gone back since you last played. Your realm goes on from then, so its calendar is ahead.",
            "本机时钟比上次游戏时倒退了。世界从当时继续，因此游戏内的日期会超前。"),
        _ => (
            "Your realm can't be saved, and stands still until the game can write to",
            "无法保存进度，恢复写入后即可继续。文件位于"),
    };
}
