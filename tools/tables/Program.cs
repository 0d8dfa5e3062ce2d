using Highmarch.Tables;

// dotnet run --project tools/tables: writes all tables and names anew.
Buildings.Write();
Troops.Write();
GearPieces.Write();
GearSkills.Write();
Heroes.Write();
Relics.Write();
Knights.Write();
Looks.Write();
Technologies.Write();
Ranks.Write();
Alliances.Write();
Wars.Write();
Campaigns.Write();
Expeditions.Write();
Events.Write();
Buffs.Write();
Items.Write();
Output.Flush();
