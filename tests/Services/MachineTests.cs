using Hufu.Engine;

namespace Hufu.Tests.Services;

public sealed class MachineTests
{
    /// <summary>Tests, benches and tools are such programs: what a player has saved is out of their reach.</summary>
    [Fact]
    public void AProgramThatAsksForNoFolderGetsOneOfItsOwn()
    {
        Assert.NotEqual(Machine.PlayersFolder, Machine.DataFolder);
        Assert.Empty(Directory.EnumerateFileSystemEntries(Machine.MakePassingFolder()));
    }
}
