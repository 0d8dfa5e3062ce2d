namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class WorldBoss : DataRow<WorldBoss>
    {
        public int id;                           // boss id
        public string Boss_name = "";            // name (text key)
        public string drama_normal = "";         // drama text of the normal phase
        public string drama_angry = "";          // drama text of the angry phase
        public string drama_weak = "";           // drama text of the weak phase
        public string unit = "";                 // the boss's units
        public string front_buff = "";
        public string back_buff = "";
        public string angry_start = "";          // when the angry phase starts
        public string angry_time = "";           // length of the angry phase
        public string angry_buff = "";           // buff of the angry phase
        public string weak_start = "";           // when the weak phase starts
        public int weak_time;                    // length of the weak phase
        public string weak_buff = "";            // buff of the weak phase
        public int point;                        // points
        public string normal_reward = "";        // reward of an ordinary attack
        public string kill_reward = "";          // reward of the kill
        public string firstattack_reward = "";   // reward of the first attack
        public string firstkill_reward = "";     // reward of the first kill
        public string boss_buff = "";            // the boss's own buff
        public string show_reward = "";          // rewards shown to the player
    }
}
