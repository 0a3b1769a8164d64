using Hufu.Engine;

namespace Hufu.Tests.Services;

public sealed class MachineTests
{
    /// <summary>
    /// A program that doesn't choose a data folder gets an empty temporary folder. This protects the player's saved data from tests and tools.
    /// </summary>
    [Fact]
    public void A_program_that_asks_for_no_folder_gets_one_of_its_own()
    {
        Assert.NotEqual(Machine.PlayersFolder, Machine.DataFolder);
        Assert.Empty(Directory.EnumerateFileSystemEntries(Machine.MakePassingFolder()));
    }
}
