namespace Tessaron.Tests;

using Tessaron.Data;

public class MasterContentTests
{
    [Fact]
    public void Tables_have_no_wrong_cells_and_no_broken_references() => Assert.Empty(TableCheck.FindFaults());
}
