using Highmarch.Tables;

// dotnet run --project tools/tables: writes all tables and names anew.
Buildings.Write();
Troops.Write();
GearPieces.Write();
GearSkills.Write();
Items.Write();
Output.Flush();
