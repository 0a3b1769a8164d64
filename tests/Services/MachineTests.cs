using Hufu.Engine;

namespace Hufu.Tests.Services;

public sealed class MachineTests
{
    /// <summary>Programs that don't choose a data folder, such as tests, benchmarks and tools, must not change what a player has saved.</summary>
    [Fact]
    public void A_program_that_asks_for_no_folder_gets_one_of_its_own()
    {
        Assert.NotEqual(Machine.PlayersFolder, Machine.DataFolder);
        Assert.Empty(Directory.EnumerateFileSystemEntries(Machine.MakePassingFolder()));
    }
}
